/** The topics of the company, by type. */
export const topicTypes = Object.entries({
  办公与效率: '效率工具 数据分析 演讲与表达 新工具试用 外语角',
  现场与制造: '车间那些事 安全经验 质量改善 供应链观察',
  客户与产品: '客户故事 设计灵感',
  成长与生活: '新人求助 一起读书 职场健康',
}).map(([name, topics], index) => ({ id: `topic-type-${index + 1}`, name, topics: topics.split(' ') }))
