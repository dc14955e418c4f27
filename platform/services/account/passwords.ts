/*
 * Recovers forgotten passwords and changes known ones. Recovery is a chain: the account is found
 * by captcha, name and company, a code goes out by SMS or in a mailed link, the code is traded for
 * a random otp, and the otp permits one new password. These permits live in memory, in a map made
 * when the handlers are registered. Both recovery and change end in setPassword, which holds the
 * rule on strength.
 */
import { randomUUID } from 'node:crypto'
import type { Platform } from '../../types'
import { homeAPI } from '../../../src/api/home'
import { loginAPI } from '../../../src/api/login'
import { profileAPI } from '../../../src/api/profile'
import { clientBase } from '../../../src/commons/settings/clientBase'
import { passwordFraction } from '../../../src/commons/utils/passwords'
import { refuse } from '../../core/exchange'
import { hashPassword, type Member } from '../../data/members'

/** Milliseconds in which a proven member has to set the new password. */
const permitLifetime = 15 * 60_000

/**
 * Hides the characters from start up to end behind four stars, however many there were:
 * '13812345678' with 3 and 7 becomes '138****5678'. An empty text stays empty.
 */
const masked = (text: string, start: number, end: number) =>
  text && `${text.slice(0, start)}****${text.slice(end)}`

/** Forgotten, initial and changed passwords. */
export function passwords({ get, post, data, now }: Platform) {
  /** Who may set a new password without the old one, by the text that a proof was answered with. */
  const permits = new Map<string, { memberId: string; until: number }>()

  // Read anew on each call, so a changed rule counts at once, also for passwords set earlier.
  // Without a level in the rule, 1 is required.
  const requiredStrength = () =>
    Number((data.rules.PSW_FORCE_UPDATE as { pswLevelRequired?: number }).pswLevelRequired ?? 1)

  // Demands 6 to 20 characters without white space and the required strength before it writes
  // anything. Hash, strength and the initial flag change together, because isChangeDue judges by
  // the last two.
  function setPassword(member: Member, password: unknown) {
    const text = String(password ?? '')
    const passwordStrength = passwordFraction(text)
    if (!/^\S{6,20}$/.test(text) || passwordStrength < requiredStrength())
      refuse(90112, 'Too weak a password')
    Object.assign(member, {
      passwordHash: hashPassword(text),
      passwordStrength,
      initialPassword: false,
    })
    return {}
  }

  // Compares hashes, since the old password is not kept as text. Only the two changes by a
  // signed-in member come through here; recovery calls setPassword directly.
  function replacePassword(member: Member, password: unknown) {
    if (member.passwordHash === hashPassword(String(password)))
      refuse(90138, 'The old password is no new one')
    return setPassword(member, password)
  }

  // Ties a code to one member. The SMS and the link use the same purpose, so recoveryProof accepts
  // a code from either.
  const purpose = ({ id }: Member) => `recovery ${id}`

  post(loginAPI.recoveryMember, ({ form }) => {
    if (!data.captchas.use(form.captchaKey ?? '', form.captcha)) refuse(90118, 'Wrong captcha')
    const member = data.members.where({ name: form.name })[0]
    const isOfCompany = member && data.organizations.require(member.companyId).name === form.companyName
    if (!isOfCompany || member.outside || member.disabled) refuse(90130, 'No such account')
    return {
      id: member.id,
      organizationId: member.organizationId,
      // Whoever types an account name must not learn the number or address behind it.
      phoneNumber: masked(member.phone, 3, 7),
      email: masked(member.email, 2, member.email.indexOf('@')),
      tempField: member.phone ? ('phoneNumber' as const) : member.email ? ('email' as const) : ('' as const),
    }
  })

  post(loginAPI.recoveryCode, ({ form }) => {
    const member = data.members.find(form.userid)
    if (!member?.phone) refuse(90130, 'No phone number')
    const text = `【柏岭网络学院】您正在重置密码，验证码 ${data.smsCodes.issue(purpose(member))}，5 分钟内有效。`
    data.sendMessage(member.phone, text)
    return {}
  })

  post(loginAPI.recoveryLink, ({ form, headers }) => {
    const member = data.members.find(form.userid)
    if (!member?.email) refuse(90130, 'No e-mail address')
    const query = new URLSearchParams({
      userid: member.id,
      code: data.smsCodes.issue(purpose(member)),
      cname: data.organizations.require(member.companyId).name,
    })
    const link = `http://${headers.host}${clientBase}#/getpass?${query}`
    data.sendMessage(member.email, `您正在重置柏岭网络学院的密码，请在 5 分钟内打开链接继续：${link}`)
    return {}
  })

  post(loginAPI.recoveryProof, ({ form }) => {
    const member = data.members.find(form.userid)
    if (!member || !data.smsCodes.use(purpose(member), form.verificationCode)) refuse(90118, 'Wrong code')
    const otp = randomUUID()
    // The otp stands for the member from here on; resetPassword takes the member from the permit
    // and not from the form.
    permits.set(otp, { memberId: member.id, until: now() + permitLifetime })
    return { otp }
  })

  post(loginAPI.resetPassword, ({ form }) => {
    const permit = permits.get(form.otp)
    if (!permit || permit.until < now()) refuse(90113, 'Nobody has proven to be the owner')
    // The permit goes only after the password was accepted, so a member whose choice was too weak
    // can try again with the same otp until it expires.
    setPassword(data.members.require(permit.memberId), form.newPword)
    permits.delete(form.otp)
    return {}
  })

  /** An initial password, or one that the company no longer finds strong enough. */
  const isChangeDue = (member: Member) =>
    member.initialPassword || member.passwordStrength < requiredStrength()

  // No old password is asked for here, which is why this way is open only while a change is due.
  post(profileAPI.firstPassword, ({ member, form }) =>
    isChangeDue(member) ? replacePassword(member, form.pword) : refuse(90130, 'No change is due'),
  )

  post(profileAPI.changePassword, ({ member, form }) => {
    if (member.passwordHash !== hashPassword(String(form.oldPword ?? ''))) refuse(90114, 'Wrong old password')
    return replacePassword(member, form.pword)
  })

  get(homeAPI.pswUpdateWindow, ({ member }) => ({
    psdStrengthLevelTips: isChangeDue(member) ? 1 : 0,
    psdPeriodicityTips: { level: 0 },
  }))
  post(homeAPI.cancelPswupdateWindow, () => ({}))
}
