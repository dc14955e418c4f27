/*
 * Shows members their own record and applies their changes to it. Most changes pass through
 * updatePerson: it picks the known fields of the form, checks them against the company's rule by
 * way of fieldNames, and hands each to its entry in changes. A new phone number or mail address
 * also needs a code, which one of the captcha handlers sent beforehand. The remaining handlers
 * serve the lists that the edit form offers, and smaller actions such as following topics or
 * closing the account.
 */
import type { Platform } from '../../types'
import { askBarAPI } from '../../../src/api/askBar'
import {
  personEditAPI,
  type PersonField,
  type PersonFields,
  type PersonRule,
} from '../../../src/api/personEdit'
import { profileAPI, type MemberCenter, type MemberRecord } from '../../../src/api/profile'
import { errorCodes, pageOf, refuse } from '../../core/exchange'
import type { Member } from '../../data/members'
import { earnings } from '../study/earnings'
import { identityCard, jobs, memberOptions, positions, type Post } from '../../data/account/personnel'

/** The first two and last three characters of an identity card's number; other numbers stay as they are. */
const shownNumber = ({ credentialType, credentialValue = '' }: Member) =>
  credentialType === identityCard.id && credentialValue.length > 5
    ? credentialValue.slice(0, 2) + '*'.repeat(credentialValue.length - 5) + credentialValue.slice(-3)
    : credentialValue

/** What the rule calls each field of an update. */
const fieldNames: Record<Exclude<keyof PersonFields, 'phoneCaptcha'>, PersonField> = {
  name: 'name',
  account: 'account',
  sex: 'sex',
  phoneNumber: 'phoneNumber',
  newEmail: 'email',
  majorPositionId: 'majoyPosition',
  jobId: 'job',
  organizationId: 'organization',
  politicalizationId: 'politicalization',
  credentialType: 'credentials',
  credentialValue: 'credentialsNumber',
  summary: 'summary',
}

/** A member's own record, and changes to it. */
export function personalData({ get, post, put, data }: Platform) {
  const { finishedCourses } = earnings(data)
  // Gives undefined when the member has no such id set or the list does not hold it.
  const valueOf = (list: number, id?: string) => memberOptions[list]!.find(option => option.id === id)?.value
  // Each missing level of the rule counts as a no, so a field is locked unless the company opens
  // it.
  const mayEdit = (field: PersonField) =>
    Boolean(
      (data.rules.PERSONAL_INFORMATION_CONFIGURATION as PersonRule).item?.perInformation?.editObj?.[field],
    )

  const named = (id: string) => {
    const { name } = data.organizations.require(id)
    return { id, name }
  }
  const postOf = (list: Post[], id: string) => list.find(entry => entry.id === id)

  // The full record as its owner sees it. The credential number leaves through shownNumber, so an
  // identity card's number reaches the client masked, and the credentialValue change has to
  // recognise that form when it comes back.
  const recordOf = (member: Member): MemberRecord => ({
    id: member.id,
    name: member.name,
    fullName: member.fullName,
    sex: member.sex,
    phoneNumber: member.phone,
    email: member.email,
    job: postOf(jobs, member.jobId),
    majoyPosition: postOf(positions, member.positionId),
    organization: named(member.organizationId),
    compOrganization: named(member.companyId),
    memberDetail: {
      thumbnailPath: member.portrait,
      summary: member.summary,
      credentialType: member.credentialType,
      credentialTypeName: valueOf(5, member.credentialType),
      credentialValue: shownNumber(member),
      politicalizationId: member.politicalizationId,
    },
    unionId: member.weChatId,
    companyWechatId: member.weComId,
  })

  get(profileAPI.selfMessage, ({ member, query }) =>
    !query.id || query.id === member.id
      ? recordOf(member)
      : refuse(errorCodes.noRights, 'Not the own record', 403),
  )
  get(profileAPI.center, ({ member }): MemberCenter => {
    // The result is dropped, so the call matters only for its effect; it stands before
    // member.points is read below.
    finishedCourses(member.id)
    // A grade spans 300 points: 0 to 299 give Lv.1, and 650 gives Lv.3.
    return {
      name: member.name,
      fullName: member.fullName,
      organizationId: member.organizationId,
      majoyPosition: postOf(positions, member.positionId),
      memberDetail: { headPortraitPath: member.portrait, summary: member.summary },
      integralGrade: { gradeName: `Lv.${Math.floor(member.points / 300) + 1}` },
    }
  })

  post(profileAPI.personMessage, ({ member, form }) => {
    if (form.headPortrait) {
      if (!mayEdit('head')) refuse(90130, 'The company keeps the portraits')
      // The form carries the id of a stored file, and the member keeps only the path that is made
      // from it.
      const file = data.files.table.require(form.headPortrait)
      if (!file.type.startsWith('image/')) refuse(90130, 'Not a picture')
      member.portrait = data.files.pathOf(file)
    }
    const summary = String(form.summary ?? member.summary).trim()
    // The right to edit is asked for only when the trimmed text differs from the stored one, so
    // sending back an unchanged summary along with a portrait does no harm.
    if (summary !== member.summary) {
      if (!mayEdit('summary')) refuse(90130, 'The company keeps this field')
      member.summary = summary.slice(0, 200)
    }
    return { id: member.id }
  })
  post(profileAPI.passedFirstCheck, ({ member }) => {
    member.firstCheckDue = false
    return { id: member.id }
  })
  post(askBarAPI.followTopics, ({ member, form }) => {
    // Empty pieces are dropped, so an empty list or a trailing comma adds no follow of a nameless
    // topic.
    for (const businessId of String(form.topicIds).split(',').filter(Boolean))
      data.ask.follows.once({ memberId: member.id, businessId }, { memberId: '', businessId: '' })
    return { result: 1 }
  })
  post(profileAPI.logOff, ({ member }) => {
    // The record stays in the table; admit refuses a disabled member at the next sign-in.
    member.disabled = true
    return 1
  })

  /** Addresses for which a member has proven to read the mail. */
  const provenAddresses = new Map<string, string>()
  // The address that the latest mail code went to, by member. A further request replaces it.
  const askedAddresses = new Map<string, string>()

  // A value that the member already holds does not count as taken, so saving it unchanged passes.
  const isTaken = (field: 'phone' | 'email' | 'name', value: string, member: Member) =>
    data.members.where({ [field]: value }).some(({ id }) => id !== member.id)

  get(personEditAPI.phoneCaptcha, ({ member, query }) => {
    const phone = query.phoneNumber!
    if (isTaken('phone', phone, member)) refuse(90116, 'The number is taken')
    // The number is part of the purpose, so a code sent to one number cannot confirm another. The
    // phoneNumber change below has to build the very same text.
    const code = data.smsCodes.issue(`phone ${member.id} ${phone}`)
    const text = `【柏岭网络学院】您正在更换手机号，验证码 ${code}，5 分钟内有效。`
    data.sendMessage(phone, text)
    return { key: 1 }
  })
  get(personEditAPI.emailCaptcha, ({ member, query }) => {
    const email = query.email!
    if (isTaken('email', email, member)) refuse(90117, 'The address is taken')
    askedAddresses.set(member.id, email)
    // This purpose names only the member. Which address the code was for is remembered in
    // askedAddresses, and validateEmail reads it from there.
    const code = data.smsCodes.issue(`email ${member.id}`)
    data.sendMessage(email, `您正在更换柏岭网络学院的邮箱，验证码 ${code}，5 分钟内有效。`)
    return { key: 1 }
  })
  get(personEditAPI.validateEmail, ({ member, query }) => {
    if (!data.smsCodes.use(`email ${member.id}`, query.passCaptcha)) refuse(90118, 'Wrong code')
    // Proving and saving are two requests: the address waits here until newEmail finds it equal to
    // the one being saved.
    provenAddresses.set(member.id, askedAddresses.get(member.id)!)
    return {}
  })

  /** What each field of an update does, once the rule lets it through. */
  const changes: {
    /**
     * The type asks for one entry per key of fieldNames, so a field added there without a change
     * here does not compile.
     */
    [K in keyof typeof fieldNames]: (member: Member, value: any, form: PersonFields) => void
  } = {
    name: (member, name: string) => void (member.fullName = name),
    account(member, account: string) {
      if (isTaken('name', account, member)) refuse(90115, 'The account is taken')
      member.name = account
    },
    sex: (member, sex) => void (member.sex = Number(sex) === 1 ? 1 : 0),
    phoneNumber(member, phone: string, { phoneCaptcha }) {
      if (isTaken('phone', phone, member)) refuse(90116, 'The number is taken')
      // The code is used up only after the number turned out to be free, and before the number is
      // written.
      if (!data.smsCodes.use(`phone ${member.id} ${phone}`, phoneCaptcha)) refuse(90118, 'Wrong code')
      member.phone = phone
    },
    newEmail(member, email: string) {
      if (isTaken('email', email, member)) refuse(90117, 'The address is taken')
      if (provenAddresses.get(member.id) !== email) refuse(90118, 'The address is not proven')
      // A proof counts for one change; going back to this address later needs a new code.
      provenAddresses.delete(member.id)
      member.email = email
    },
    // The id is looked up first, so an unknown one ends in a refusal and the old position stays.
    // jobId works the same way.
    majorPositionId: (member, id: string) =>
      void (member.positionId = postOf(positions, id)?.id ?? refuse(errorCodes.gone, 'No such position')),
    jobId: (member, id: string) =>
      void (member.jobId = postOf(jobs, id)?.id ?? refuse(errorCodes.gone, 'No such job')),
    organizationId(member, id: string) {
      const { path } = data.organizations.require(id)
      // An organization lies within the company when its path begins with the company's path, so
      // members can move inside their own company but not out of it.
      if (!path.startsWith(data.organizations.require(member.companyId).path))
        refuse(90130, 'Another company')
      member.organizationId = id
    },
    politicalizationId: (member, id: string) => void (member.politicalizationId = id),
    credentialType(member, id: string) {
      // The old number belongs to the old type and is emptied with it. A number sent in the same
      // form survives, because fieldNames lists credentialType before credentialValue and so it is
      // written afterwards.
      if (id !== member.credentialType) member.credentialValue = ''
      member.credentialType = id
    },
    credentialValue(member, value: string) {
      // The masked number comes back when the member did not touch it.
      if (!value.includes('*')) member.credentialValue = value
    },
    summary: (member, summary: string) => void (member.summary = summary.slice(0, 200)),
  }

  put(personEditAPI.updatePerson, ({ member, form }) => {
    // The order comes from fieldNames and not from the form, and keys unknown to it are ignored.
    // phoneCaptcha is no field of its own; the phoneNumber change reads it from the form.
    const fields = Object.keys(fieldNames).filter(field => field in form) as (keyof typeof fieldNames)[]
    // A number is sent with the type that it belongs to, and a new type with an empty number.
    const asked = fields.filter(
      field =>
        !(field === 'credentialType' && form.credentialType === member.credentialType) &&
        !(field === 'credentialValue' && !form.credentialValue),
    )
    // Rights are settled for all the fields before the first one is applied, so a locked field
    // stops the whole update and not just its own part.
    if (asked.some(field => !mayEdit(fieldNames[field]))) refuse(90130, 'The company keeps this field')
    for (const field of asked) changes[field](member, form[field], form)
    return {}
  })

  get(personEditAPI.memberList, ({ query }) => memberOptions[query.key!] ?? [])
  // Registers one list under a path and shows members only the entries of their own company.
  const paged = (path: string, list: Post[]) =>
    get(path, ({ member, query }) =>
      pageOf(
        list.filter(({ companyId }) => companyId === member.companyId),
        query,
      ),
    )
  paged(personEditAPI.positions, positions)
  paged(personEditAPI.jobs, jobs)

  get(personEditAPI.parentOrganizations, ({ query }) => {
    // Climbs from the given organization to the root and puts each parent in front, so the root
    // comes first with depth 1. An unknown id gives an empty list.
    const chain = []
    for (
      let at = data.organizations.find(query.organizationId);
      at;
      at = data.organizations.find(at.parentId)
    )
      chain.unshift(at)
    return chain.map(({ id, name }, index) => ({ id, name, depth: index + 1 }))
  })
}
