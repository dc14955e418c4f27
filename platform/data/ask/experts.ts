/*
 * Expands short rows of numbers and text into expert records, turning member and topic numbers
 * into ids. An expert's own id comes from the row's position.
 */
import { twoDigits } from '../items'

export interface StoredExpert {
  id: string
  memberId: string
  introduce: string
  /** HTML. */
  introduceContent: string
  topicIds: string[]
  /** Points that following their paid work costs. */
  subscriptionIntegral: number
  /** 2: no longer answers. */
  activeStatus: 1 | 2
}

/**
 * Numbers count from 1 and keep their order: [4, 11, 6] gives topic-04, topic-11 and topic-06.
 */
const topicIds = (numbers: number[]) => numbers.map(number => `topic-${twoDigits(number)}`)

/**
 * The cast makes tuples of the rows, which the destructuring needs for its types. The last row
 * gets status 2, so a row added at the end takes that over and member-25 becomes active.
 */
export const experts: StoredExpert[] = (
  [
    [2, '制造运营总监，十六年现场经验。擅长换型、排产和把复杂的事讲简单。', [4, 11, 6], 60],
    [5, '供应链老兵，关心每一次准时交付。', [14, 3], 30],
    [6, '数据分析师，把看板做到一眼能懂。', [6, 2], 20],
    [7, '注册安全工程师，去过两百多个车间。', [8, 4], 40],
    [9, '内训师，教过三千多人第一次上台。', [9, 3], 20],
    [11, '做了十年质检，相信一次做对。', [11], 20],
    [12, '视觉设计师，帮海报减肥。', [7], 10],
    [14, '设备工程师，新机器总是先到我这里。', [10, 4], 20],
    [17, '带同事做工间操，治好了半层楼的肩颈。', [12], 0],
    [18, '商务助理，中英法三语都能谈。', [13], 10],
    [21, '读书会发起人，每月共读一本。', [5], 0],
    [23, '客户成功经理，最怕客户不说话。', [3, 9], 10],
    [25, '曾在总装车间做工艺，现已调岗。', [4], 20],
  ] as [member: number, introduce: string, topics: number[], price: number][]
).map(([member, introduce, topics, subscriptionIntegral], index, all) => ({
  id: `expert-${twoDigits(index + 1)}`,
  memberId: `member-${twoDigits(member)}`,
  introduce,
  introduceContent: `<p>${introduce}</p>`,
  topicIds: topicIds(topics),
  subscriptionIntegral,
  activeStatus: index === all.length - 1 ? 2 : 1,
}))
