import type { OptionEntry, PostEntry } from '../../../src/api/personEdit'
import { companyId, organizations } from '../organizations'

const entries = (prefix: string, names: string): OptionEntry[] =>
  names.split(' ').map((value, index) => ({ id: `${prefix}-${index + 1}`, value }))

/** What members choose from, by the number of the list. */
export const memberOptions: Record<string, OptionEntry[]> = {
  3: entries('political', '群众 共青团员 中共预备党员 中共党员 民主党派成员 无党派人士'),
  5: entries('credential', '身份证 护照 港澳居民来往内地通行证 台湾居民来往大陆通行证 外国人永久居留身份证'),
}

/** The only certificate whose numbers are checked and masked. */
export const identityCard = memberOptions[5]![0]!

export interface Post extends PostEntry {
  companyId: string
}

/** A department's positions, in the order of the career channels. */
const byDepartment = [
  ['体验设计部', '产品经理 交互设计师 视觉设计师 用户研究员'],
  ['应用开发部', '前端工程师 后端工程师 移动端工程师'],
  ['质量保障部', '测试工程师'],
  ['应用开发部', '运维工程师 数据分析师 架构师 项目经理 技术支持工程师'],
  ['华东大区', '大客户经理 渠道经理 销售代表 区域经理'],
  ['华南大区', '市场专员 品牌经理'],
  ['华北大区', '商务助理 售前顾问 客户成功经理'],
  ['总装车间', '生产主管 班组长 装配技师 设备工程师 工艺工程师'],
  ['质量保障部', '质检员'],
  ['安全环保部', '安全员 环保专员'],
  ['供应链管理部', '采购工程师 供应商管理专员 仓储主管 物流调度 计划员'],
  ['人才发展部', '培训经理 培训讲师 招聘专员 绩效专员 薪酬专员'],
  ['企业文化部', '企业文化专员 员工关系专员'],
  ['智能制造中心', '运营总监'],
] as const

const posts = (prefix: string, names: [name: string, organizationName: string][]): Post[] =>
  names.map(([name, organizationName], index) => ({
    id: `${prefix}-${index + 1}`,
    name,
    organizationName,
    companyId,
  }))

export const positions = posts(
  'position',
  byDepartment.flatMap(([department, names]) =>
    names.split(' ').map((name): [string, string] => [name, department]),
  ),
)

/** Ranks are the same in the whole company. */
export const jobs = posts(
  'job',
  '专员 高级专员 主管 副经理 经理 高级经理 副总监 总监 助理工程师 工程师 高级工程师 首席工程师 技师 高级技师 顾问 总经理助理 副总经理 总经理 讲师 高级讲师 见习生 实习生 秘书'
    .split(' ')
    .map(name => [name, organizations.find(({ id }) => id === companyId)!.name]),
)

/** The rank that goes with a position. */
export function jobOf(position: string) {
  const rank = /^(?:产品|项目|培训|品牌|大客户|渠道|区域|客户成功)经理$/.test(position)
    ? '经理'
    : (['总监', '主管', '技师', '顾问', '讲师'].find(name => position.endsWith(name)) ??
      (/工程师$|架构师/.test(position) ? '工程师' : position === '班组长' ? '主管' : '专员'))
  return jobs.find(({ name }) => name === rank)!
}
