/*
 * Builds topic types and topics from rows of names, with ids from their position, and finds topic
 * ids by name. That search answers in the order of the list, not of the names asked for, and drops
 * unknown names.
 */
import type { AskTopic } from '../../../src/api/askBar'
import { twoDigits } from '../items'

export const topicTypes = ['工作方法', '制造现场', '学习成长', '生活健康'].map((name, index) => ({
  id: `topic-type-${index + 1}`,
  name,
}))

/**
 * `type` counts from 1 into the types above. The order of rows fixes the ids that posts and
 * experts refer to by number, so add new ones at the end.
 */
const descriptions: [name: string, type: number, description: string][] = [
  ['新人求助', 1, '入职前半年的大事小事，都可以在这里问。老同事每天会来看一眼。'],
  [
    '效率工具',
    1,
    '表格、脚本、模板和小程序：谁找到了更快的办法，就在这里说一声。发帖时请写清楚工具的版本和使用场景，涉及客户数据的截图先打码，方便别人照着做，也方便信息安全同事放心。',
  ],
  ['客户故事', 1, '拜访、投诉、续约，真实发生的故事最有说服力。'],
  ['车间那些事', 2, '班组长和一线同事的交流角，欢迎上图。'],
  ['一起读书', 3, '每月共读一本，月底线上聊一聊。'],
  ['数据分析', 1, '从透视表到看板，把数字讲清楚。'],
  ['设计灵感', 3, '海报、演示文稿和工位改造。'],
  ['安全经验', 2, '险些发生的事故、好用的防护办法，说出来就能帮到别人。'],
  ['演讲与表达', 3, '怎么开场，怎么收尾，怎么不紧张。'],
  ['新工具试用', 2, '新设备、新软件的第一手体验。'],
  ['质量改善', 2, '一次做对的方法，和没做对的教训。'],
  ['职场健康', 4, '久坐、用眼、睡眠和午间运动。'],
  ['外语角', 3, 'Practise here. 说错了也没关系。'],
  ['供应链观察', 2, '交期、库存和供应商的那些变化。'],
]

export interface StoredTopic extends Pick<AskTopic, 'name' | 'description' | 'attachmentIdPath' | 'typeId'> {
  id: string
  /** Who may feature, pin, close and delete in it. */
  managers: string[]
}

/**
 * For the second row, index 1, this gives topic-02, cover course-02.webp and manager member-11. A
 * type outside 1 to 4 would fail here while the module loads.
 */
export const topics: StoredTopic[] = descriptions.map(([name, type, description], index) => ({
  id: `topic-${twoDigits(index + 1)}`,
  name,
  description,
  typeId: topicTypes[type - 1]!.id,
  attachmentIdPath: `/media/covers/course-${twoDigits(index + 1)}.webp`,
  // The class teacher of the demo accounts looks after two.
  managers: [index === 0 || index === 3 ? 'member-03' : `member-${twoDigits(index + 10)}`],
}))

/** Topics by their names, as records of other items refer to them. */
export const topicIdsOf = (names: readonly string[] = []) =>
  topics.filter(({ name }) => names.includes(name)).map(({ id }) => ({ topicId: id }))
