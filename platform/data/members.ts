import { createHash } from 'node:crypto'
import { passwordFraction } from '../../src/commons/utils/passwords'
import { jobOf, positions } from './account/personnel'
import { twoDigits } from './items'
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

/** Those of men, and those of women. */
const portraits = [
  [1, 3, 5, 7, 9, 11, 13, 15, 18, 20],
  [2, 4, 6, 8, 10, 12, 14, 16, 17, 19],
] as const
/** Two people in a row are mostly a man and a woman. */
export const portraitOf = (sex: 0 | 1, index: number) =>
  `media/people/${twoDigits(portraits[sex][Math.floor(index / 2) % 10]!)}.webp`

/** Who works where, and as what. */
const people = `
林晓舟 男 体验设计部 产品经理
陈思远 女 智能制造中心 运营总监
王雨桐 女 人才发展部 培训经理
周子墨 男 总装车间 工艺工程师
赵明轩 男 供应链管理部 供应商管理专员
吴佳宁 女 应用开发部 数据分析师
徐若溪 女 安全环保部 安全员
孙浩然 男 华东大区 大客户经理
马欣怡 女 人才发展部 培训讲师
朱宇航 男 总装车间 装配技师
胡静雯 女 质量保障部 质检员
郭天佑 男 体验设计部 视觉设计师
何梓萱 女 供应链管理部 仓储主管
高文博 男 总装车间 设备工程师
罗诗涵 女 质量保障部 质检员
郑凯文 男 应用开发部 前端工程师
梁雅琪 女 企业文化部 员工关系专员
谢承宇 男 华北大区 商务助理
宋嘉懿 女 华南大区 市场专员
唐一鸣 男 总装车间 生产主管
许可欣 女 总装车间 装配技师
韩志远 男 总装车间 装配技师
冯晓曼 女 华北大区 客户成功经理
邓俊杰 男 安全环保部 安全员
曹艺馨 女 供应链管理部 计划员
彭立诚 男 应用开发部 后端工程师
曾雪莹 女 质量保障部 测试工程师
肖宏宇 男 华东大区 渠道经理
田若男 女 华东大区 区域经理
董启航 男 华南大区 品牌经理
袁语嫣 女 总装车间 班组长
潘家豪 男 安全环保部 环保专员
于思琪 女 供应链管理部 采购工程师
蒋博文 男 体验设计部 用户研究员
蔡佳怡 女 应用开发部 架构师
余振华 男 质量保障部 质检员
杜梦瑶 女 华东大区 销售代表
叶知秋 女 华北大区 售前顾问
程浩宇 男 应用开发部 项目经理
苏婉清 女 企业文化部 企业文化专员
`
  .trim()
  .split('\n')
  .map(line => line.split(' ') as [fullName: string, sex: '男' | '女', department: string, position: string])

function person([fullName, word, department, position]: (typeof people)[number], index: number): Member {
  const number = twoDigits(index + 1)
  const sex = word === '女' ? 1 : 0
  return {
    id: `member-${number}`,
    name: `member${number}`,
    fullName,
    passwordHash: hashPassword(demoPassword),
    initialPassword: false,
    passwordStrength: passwordFraction(demoPassword),
    phone: `138000000${number}`,
    email: `member${number}@bailing.example`,
    sex,
    companyId,
    organizationId: organizations.find(({ name }) => name === department)!.id,
    jobId: jobOf(position).id,
    positionId: positions.find(({ name }) => name === position)!.id,
    portrait: portraitOf(sex, index),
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

export const members: Member[] = people.map((one, index) => {
  const account = accounts[index]?.change.companyId ? undefined : accounts[index]
  return { ...person(one, index), ...(account && { name: account.name }), ...account?.change }
})

/** Works for the company that has expired. */
export const outsider: Member = {
  ...person(['顾远航', '男', '远山物流学院', '仓储主管'], people.length + 1),
  ...accounts.find(({ change }) => change.companyId)!.change,
  name: 'yuanshan',
}

/** Designs pages. Pages know this member by the name. */
export const administrator: Member = {
  ...person(['超级管理员', '男', '应用开发部', '运维工程师'], people.length),
  name: 'admin',
  roles: { designer: true },
}
