import type { ClassTrainee } from '../../../src/api/training'
import { spread, twoDigits } from '../items'
import { members, portraitOf, type Member } from '../members'
import { organizations } from '../organizations'
import { hour } from './moments'

/** Somebody's place in a class. Trainees from partner companies have no account here. */
export interface Enrolment extends ClassTrainee {
  classId: string
  groupId?: string
  /** When the trainee came to the class. */
  arrivedAt?: number
  /** The member who looks after the trainee's unit. */
  contactId: string
}

/** Companies that send trainees, with their units. */
const partners: [company: string, units: string[]][] = [
  ['柏岭物流有限公司', ['仓储运营部', '干线运输部', '客户服务中心']],
  ['柏岭商贸有限公司', ['门店运营部', '采购部']],
  ['北岭精密制造厂', ['一车间', '二车间', '设备动力部', '质量检验科']],
]
const units = partners.flatMap(([companyName, names]) =>
  names.map(organizationName => ({ companyName, organizationName })),
)

const familyNames =
  '丁 万 侯 傅 卢 史 姚 姜 孔 孟 崔 常 康 廖 戴 方 易 武 毛 江 汤 汪 熊 白 石 秦 谭 贺'.split(' ')
/** Of a woman and a man in turn. */
const givenNames = ['晨曦', '志强', '若琳', '家乐', '思涵', '永康', '雨晴', '振国', '巧玲', '文轩', '海燕']

const ofMember = (member: Member) => {
  const { name, path } = organizations.find(({ id }) => id === member.organizationId)!
  return {
    memberId: member.id,
    member: {
      fullName: member.fullName,
      name: member.name,
      sex: member.sex,
      phoneNumber: member.phone,
      headPortraitPath: `/${member.portrait}`,
    },
    organizationName: name,
    companyName: path!.split('>')[0]!,
  }
}

const ofPartner = (index: number) => {
  const fullName = `${familyNames[index % familyNames.length]}${givenNames[index % givenNames.length]}`
  const sex = (index % givenNames.length) % 2 ? 0 : 1
  return {
    memberId: `partner-${index + 1}`,
    member: {
      fullName,
      name: `partner${twoDigits(index + 1)}`,
      sex,
      phoneNumber: `139000${String(10_000 + index * 37).slice(1)}0`,
      headPortraitPath: `/${portraitOf(sex, index)}`,
    },
    ...units[index % units.length]!,
  }
}

const contacts = members.slice(16, 20)
/** Whoever looks after a unit does so in every class. */
const contactOf = (unit: string) =>
  unit === unitOfDemo ? members[1]!.id : contacts[spread(unit, 0, contacts.length)]!.id

const unitOfDemo = ofMember(members[0]!).organizationName

/** A member as a new trainee of a class. */
export const enrolmentOf = (classId: string, member: Member): Omit<Enrolment, 'id'> => {
  const person = ofMember(member)
  return { classId, ...person, sourceType: 2, contactId: contactOf(person.organizationName) }
}

/** `count` trainees: those colleagues without a role in the demo, and people from partner companies. */
export function enrolmentsOf(classId: string, count: number, startTime: number, now: number): Enrolment[] {
  // The accounts between them play newcomers, disabled members and so on.
  const colleagues = [members[0]!, ...members.slice(9)].map(ofMember)
  const people = Array.from({ length: count }, (_, index) => colleagues[index] ?? ofPartner(index))
  return people.map((person, index) => {
    // The demo's member is the last one of the own unit.
    const isPunctual = person.organizationName === unitOfDemo || spread(`${classId} ${index}`, 0, 10) < 9
    const hasArrived = index > 0 && startTime < now && isPunctual
    return {
      ...person,
      id: `${classId}-trainee-${index + 1}`,
      classId,
      sourceType: ([1, 1, 2, 3] as const)[index % 4]!,
      groupId: index % 5 < 3 ? `${classId}-group-${(index % 3) + 1}` : undefined,
      contactId: contactOf(person.organizationName),
      ...(hasArrived && { arrivedAt: startTime - spread(`${index}`, 0, 60) * (hour / 60) }),
    }
  })
}
