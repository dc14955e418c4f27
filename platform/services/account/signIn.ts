/*
 * Finds the member behind a sign-in and passes the result to admit, which decides between a token
 * and a second step. memberByForm serves the forms with a name or phone number, while WeChat
 * sign-in looks the member up by the bound code. When admit answered with a mark, secondaryLogin
 * completes the sign-in and takes its token straight from tokenFor.
 */
import type { Platform } from '../../types'
import { loginAPI } from '../../../src/api/login'
import { refuse } from '../../core/exchange'
import { hashPassword, type Member } from '../../data/members'
import { companyId } from '../../data/organizations'
import { admit, tokenFor } from './admit'

type Form = Record<string, any>

/**
 * An unknown name and a wrong password get the same refusal, so the answer does not tell which of
 * the two it was.
 */
const wrongAccount = () => refuse(90105, 'No such account, or a wrong password')

/** Signing in by password, SMS code, second factor or WeChat, and signing out. */
export function signIn({ get, post, data }: Platform) {
  function checkCaptcha({ captcha, captchaKey = '' }: Form) {
    // Captchas are asked for only while the company's rule is 1.
    if (Number(data.rules.ACCOUNT_LOGIN_CAPTCHA) !== 1) return
    if (!data.captchas.use(captchaKey, captcha)) refuse(90118, 'Wrong captcha')
  }

  const hasPassword = (member: Member, password: unknown) =>
    member.passwordHash === hashPassword(String(password ?? ''))

  function memberByForm(form: Form, outside: boolean): Member {
    // The mere presence of dynamicPassword, even an empty one, selects the way by SMS code.
    if (form.dynamicPassword !== undefined) {
      const member = data.members.where({ phone: form.username })[0] ?? wrongAccount()
      if (!data.smsCodes.use(`sign-in ${member.phone}`, form.dynamicPassword)) refuse(90118, 'Wrong code')
      return member
    }
    checkCaptcha(form)
    const member = data.members.where({ name: form.username })[0]
    // outside may be unset, so it is made a boolean before the comparison. Each entrance thus
    // admits only its own kind of member.
    const isKeptHere = Boolean(member?.outside) === outside
    return member && isKeptHere && hasPassword(member, form.pword) ? member : wrongAccount()
  }

  post(loginAPI.app_login, ({ form }) => admit(data, memberByForm(form, false), form.company_name))

  get(loginAPI.thirdOauthList, () => ({
    names: data.members.all().flatMap(({ name, outside }) => (outside ? [] : [name])),
  }))

  post(loginAPI.haid_login, ({ form }) => {
    if (form.companyId !== companyId || form.loginType !== 5) refuse(90123, 'No such company')
    return admit(data, memberByForm(form, true), form.company_name)
  })

  post(loginAPI.secondaryLogin, ({ form }) => {
    const member = data.members.find(data.secondFactors.get(form.factorMark)) ?? wrongAccount()
    // The factor '0' stands for an SMS code; any other value asks for the password again.
    const isProven =
      member.secondFactor === '0'
        ? data.smsCodes.use(`factor ${member.id}`, form.dynamicPassword)
        : hasPassword(member, form.pword)
    if (!isProven) refuse(member.secondFactor === '0' ? 90118 : 90105, 'Not proven')
    // The mark goes only after success, so a mistyped code or password can be tried again with the
    // same mark.
    data.secondFactors.delete(form.factorMark)
    return tokenFor(data, member)
  })

  post(loginAPI.loginByWechat, ({ form }) => {
    const bound = form.weChat_code && data.members.where({ weChatId: form.weChat_code })[0]
    return admit(data, bound || refuse(90144, 'Bound to no member'))
  })

  post(loginAPI.bindWechatAndLogin, ({ form }) => {
    const { weChat_code: code } = form
    if (!code || data.members.where({ weChatId: code }).length) refuse(90145, 'Bound already')
    const member = memberByForm(form, false)
    // admit comes before the binding, so a member it refuses, such as a disabled one, is not bound
    // to the code.
    const reply = admit(data, member, form.company_name)
    member.weChatId = code
    return reply
  })

  post(`${loginAPI.logoutUrl}/:clientId/:token`, ({ params }) => {
    data.sessions.close(params.token!)
    return {}
  })
}
