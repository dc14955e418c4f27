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

const departments = organizations.filter(({ path }) => path.split('>').length === 3)

const posts = (prefix: string, names: string): Post[] =>
  names.split(' ').map((name, index) => ({
    id: `${prefix}-${index + 1}`,
    name,
    organizationName: departments[index % departments.length]!.name,
    companyId,
  }))

export const positions = posts(
  'position',
  '产品经理 交互设计师 视觉设计师 用户研究员 前端工程师 后端工程师 移动端工程师 测试工程师 运维工程师 数据分析师 架构师 项目经理 技术支持工程师 大客户经理 渠道经理 销售代表 区域经理 市场专员 品牌经理 商务助理 售前顾问 客户成功经理 生产主管 班组长 装配技师 设备工程师 工艺工程师 质检员 安全员 环保专员 采购工程师 供应商管理专员 仓储主管 物流调度 计划员 培训经理 培训讲师 招聘专员 绩效专员 薪酬专员 企业文化专员 员工关系专员',
)

export const jobs = posts(
  'job',
  '专员 高级专员 主管 副经理 经理 高级经理 副总监 总监 助理工程师 工程师 高级工程师 首席工程师 技师 高级技师 顾问 总经理助理 副总经理 总经理 讲师 高级讲师 见习生 实习生 秘书',
)
