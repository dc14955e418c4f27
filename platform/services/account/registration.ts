/*
 * Lets newcomers create an account in an existing company. The client finds the company by name,
 * walks down its organizations level by level, asks for an SMS code and then registers with it.
 * The new member is stored without a session, so signing in is a separate step, which admit
 * refuses while an approval is pending.
 */
import type { Platform } from '../../types'
import { loginAPI } from '../../../src/api/login'
import { passwordFraction } from '../../../src/commons/utils/passwords'
import { refuse } from '../../core/exchange'
import { hashPassword } from '../../data/members'
import type { Organization } from '../../data/organizations'

/** Newcomers who register themselves, and the organisations that they choose from. */
export function registration({ get, post, data }: Platform) {
  const rule = () => data.rules.REGISTER_CONFIG as { user_register: number; audit_register: number }
  // Only an organization without a parent counts as a company; a department of the same name is
  // passed over.
  const companyByName = (name: string) =>
    data.organizations.all().find(organization => !organization.parentId && organization.name === name)

  // The id goes out a second time as code, and that is what register receives as organizationCode.
  const option = ({ id, name, parentId }: Organization) => ({
    id,
    name,
    parentId,
    code: id,
  })
  const childrenOf = (parentId: string) => data.organizations.where({ parentId }).map(option)

  get(loginAPI.rootByName, ({ query }) => {
    const company = companyByName(query.name ?? '')
    // An unknown name is answered with an empty object and not with a refusal.
    return company ? { id: company.id, code: company.id } : {}
  })
  get(loginAPI.orgFindChilds, ({ query }) => childrenOf(query.orgId ?? ''))
  get(loginAPI.findOrgsPicker, ({ query }) => childrenOf(query.orgId ?? ''))

  post(loginAPI.registerCode, ({ form }) => {
    if (!data.captchas.use(form.captchaKey ?? '', form.captcha)) refuse(90118, 'Wrong captcha')
    // A taken number is refused before a code is issued, so no message goes out for it.
    if (data.members.where({ phone: form.phoneNumber }).length) refuse(90116, 'The number is taken')
    const code = data.smsCodes.issue(`register ${form.phoneNumber}`)
    const text = `【柏岭网络学院】注册验证码 ${code}，5 分钟内有效。`
    data.sendMessage(form.phoneNumber, text)
    return {}
  })

  get(loginAPI.wechatCheck, ({ query }) => {
    // Without a code in the query no member is searched for, and the answer is status 0.
    const bound = query.weChat_code && data.members.where({ weChatId: query.weChat_code })[0]
    return bound ? { status: 1, name: bound.fullName } : { status: 0 }
  })

  post(loginAPI.register, ({ form }) => {
    const company = companyByName(form.companyName)
    if (!company || !Number(rule().user_register)) refuse(90119, 'No registration')
    const organization = data.organizations.find(form.organizationCode)
    // The organization has to lie on a path below the company or be the company itself; an unknown
    // id fails the same test, because its path is undefined.
    if (!organization?.path.startsWith(company.path)) refuse(90130, 'No organisation of this company')
    if (data.members.where({ name: form.name }).length) refuse(90115, 'The account is taken')
    if (data.members.where({ phone: form.phoneNumber }).length) refuse(90116, 'The number is taken')
    // The code comes last among the checks, so a taken name or number does not use it up. Name and
    // number are tested here again, as others may have registered since the code was sent.
    if (!data.smsCodes.use(`register ${form.phoneNumber}`, form.captcha)) refuse(90118, 'Wrong code')
    // The strength is stored beside the hash, as it cannot be worked out from the hash later, when
    // the company raises its demand.
    const { id } = data.members.insert({
      name: form.name,
      fullName: form.fullName,
      passwordHash: hashPassword(form.pword),
      passwordStrength: passwordFraction(form.pword),
      initialPassword: false,
      phone: form.phoneNumber,
      email: '',
      sex: 0,
      companyId: company.id,
      organizationId: organization.id,
      jobId: '',
      positionId: '',
      portrait: '',
      summary: '',
      roles: {},
      points: 0,
      firstCheckDue: true,
      isWaiting: Number(rule().audit_register) === 1,
      ...(form.weChat_code && { weChatId: form.weChat_code }),
    })
    return { id }
  })
}
