import { createHash } from 'node:crypto'
import { passwordFraction } from '../../src/commons/utils/passwords'
import { companyId, expiredCompanyId, organizations } from './organizations'

export interface Member {
  id: string
  /** The account name. */
  name: string
  fullName: string
  passwordHash: string
  /** Still the password that the administrator gave. */
  initialPassword: boolean
  /** 1 weak to 3 strong. */
  passwordStrength: number
  phone: string
  email: string
  sex: 0 | 1
  companyId: string
  organizationId: string
  jobId: string
  positionId: string
  /** Where its picture lies on the site. */
  portrait: string
  summary: string
  politicalizationId?: string
  credentialType?: string
  credentialValue?: string
  roles: {
    supervisor?: boolean
    lecturer?: boolean
    classTeacher?: boolean
    expert?: boolean
    designer?: boolean
  }
  /** Asked for after the first step of a sign-in: "0" an SMS code, "1" a password. */
  secondFactor?: '0' | '1'
  disabled?: boolean
  /** Registered, and not yet approved by an administrator. */
  isWaiting?: boolean
  /** Has not yet looked through the own profile. */
  firstCheckDue?: boolean
  /** An outside authority keeps the account and its password. */
  outside?: boolean
  weChatId?: string
  weComId?: string
  points: number
  /** The team whose home the member starts on, instead of the company's. */
  homeSite?: string
}

export const hashPassword = (password: string) =>
  createHash('sha256').update(`demo:${password}`).digest('hex')

/** Every demo account has this password unless it says otherwise. */
export const demoPassword = 'Bailing@2026'

const people =
  '林晓舟 陈思远 王雨桐 周子墨 赵明轩 吴佳宁 徐若溪 孙浩然 马欣怡 朱宇航 胡静雯 郭天佑 何梓萱 高文博 罗诗涵 郑凯文 梁雅琪 谢承宇 宋嘉懿 唐一鸣 许可欣 韩志远 冯晓曼 邓俊杰 曹艺馨 彭立诚 曾雪莹 肖宏宇 田若男 董启航 袁语嫣 潘家豪 于思琪 蒋博文 蔡佳怡 余振华 杜梦瑶 叶知秋 程浩宇 苏婉清'.split(
    ' ',
  )

const departments = organizations.filter(({ id, path }) => path.split('>').length === 3 && id !== companyId)

function person(fullName: string, index: number): Member {
  const number = String(index + 1).padStart(2, '0')
  return {
    id: `member-${number}`,
    name: `member${number}`,
    fullName,
    passwordHash: hashPassword(demoPassword),
    initialPassword: false,
    passwordStrength: passwordFraction(demoPassword),
    phone: `138000000${number}`,
    email: `member${number}@bailing.example`,
    sex: (index % 2) as 0 | 1,
    companyId,
    organizationId: departments[index % departments.length]!.id,
    jobId: `job-${(index % 12) + 1}`,
    positionId: `position-${(index % 42) + 1}`,
    portrait: `media/people/${String((index % 20) + 1).padStart(2, '0')}.webp`,
    summary: '',
    roles: {},
    points: 1200 - index * 23,
  }
}

/** The accounts that `npm start` prints. */
export const accounts: { name: string; what: string; change: Partial<Member> }[] = [
  {
    name: 'linxiao',
    what: 'a member',
    change: {
      summary: '保持好奇，每天进步一点点。',
      politicalizationId: 'political-2',
      credentialType: 'credential-1',
      credentialValue: '110101199001010000',
    },
  },
  {
    name: 'chensiyuan',
    what: 'a director, lecturer and expert',
    change: { roles: { supervisor: true, lecturer: true, expert: true }, weChatId: 'demo-wechat' },
  },
  {
    name: 'wangyutong',
    what: 'a class teacher, for whom a notice and study tasks wait, with orders in every state',
    change: { roles: { classTeacher: true } },
  },
  {
    name: 'newcomer',
    what: 'signs in for the first time',
    change: { initialPassword: true, firstCheckDue: true },
  },
  { name: 'careful', what: 'asks for an SMS code as second factor', change: { secondFactor: '0' } },
  { name: 'vault', what: 'asks for the password again as second factor', change: { secondFactor: '1' } },
  { name: 'disabled', what: 'a disabled account', change: { disabled: true } },
  {
    name: 'yuanshan',
    what: 'belongs to the expired company 远山物流学院',
    change: { companyId: expiredCompanyId, organizationId: expiredCompanyId },
  },
  { name: 'partner', what: 'is kept by an outside authority', change: { outside: true } },
  { name: 'zhuyuhang', what: 'starts on the home of a team', change: { homeSite: 'branch-1' } },
]

export const members: Member[] = people.map((fullName, index) => {
  const account = accounts[index]
  return { ...person(fullName, index), ...(account && { name: account.name }), ...account?.change }
})

/** Designs pages. Pages know this member by the name. */
export const administrator: Member = {
  ...person('超级管理员', people.length),
  name: 'admin',
  roles: { designer: true },
}
