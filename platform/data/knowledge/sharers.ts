/*
 * Holds the sample writers, their columns and the circles, built once at module load from short
 * rows. A sharer's id comes from its member's id, while columns and circles are numbered by their
 * place in the list. The index names some of these ids literally in its first follows and
 * subscriptions, so reordering rows silently points those at other entries.
 */
import type { EnjoyType } from '../../../src/api/knowledgeOperation'
import { daysBefore, twoDigits } from '../items'
import { members } from '../members'

export interface StoredSharer {
  id: string
  memberId: string
  desc: string
  enjoyType: EnjoyType
  /** Followers from before the demo began. */
  attentionNum: number
  topicIds: string[]
}

const topicId = (number: number) => `topic-${twoDigits(number)}`

const sharerOf = (
  memberNumber: number,
  desc: string,
  attentionNum: number,
  enjoyType: EnjoyType,
  topics: number[],
): StoredSharer => {
  // Member numbers count from 1 here: 10 takes `members[9]`. A number past the end of the list
  // throws while the module loads.
  const { id } = members[memberNumber - 1]!
  return { id: `sharer-${id}`, memberId: id, desc, attentionNum, enjoyType, topicIds: topics.map(topicId) }
}

/** Members who write for the others. The second of the demo accounts is one of them. */
export const sharers = [
  sharerOf(10, '焊接二十年，慢慢讲', 1280, 2, [4, 8]),
  sharerOf(12, '把设备图纸讲成故事', 964, 2, [4, 10]),
  sharerOf(2, '做培训的人，先做学习的人', 840, 2, [1, 9, 5]),
  sharerOf(11, '一线质检的放大镜', 715, 1, [11]),
  sharerOf(13, '仓库里的小发明', 402, 1, [14, 2]),
  sharerOf(14, '班前会五分钟', 366, 0, [4, 9]),
  sharerOf(15, '师傅的工具箱', 208, 0, [8, 2]),
]

export interface StoredColumn {
  id: string
  shareId: string
  title: string
  introduce: string
  coverPath: string
  /** Times 100; 0 is free. */
  subscriptionPrice: number
  subscribeNum: number
  read: number
}

/**
 * The first figure of a row is a zero-based place in `sharers`, not a member number: 2 is the
 * third sharer, who is built from member 2, and 0 is the one built from member 10.
 */
export const columns: StoredColumn[] = (
  [
    [2, '新人第一年', '从报到那天写起，每周一篇，给刚入职的你。', 0, 12_680, 48_200],
    [2, '把课讲进车间', '内训师的备课本：选题、案例、练习和一次次翻车。', 990, 326, 9400],
    [0, '焊缝里的学问', '看懂一条焊缝，就看懂一个车间。', 1990, 512, 18_300],
    [1, '图纸会说话', '不背符号，从零件的一生读懂图纸。', 0, 873, 21_900],
    [3, '质检手记', '每篇一个真实缺陷，从发现到关闭。', 1290, 268, 7600],
    [4, '省一步就是赚', '仓库改善小妙招，周三更新。', 0, 431, 8800],
  ] as const
).map(([sharer, title, introduce, subscriptionPrice, subscribeNum, read], index) => ({
  id: `column-${index + 1}`,
  shareId: sharers[sharer]!.id,
  title,
  introduce,
  coverPath: `/media/covers/subject-${twoDigits(index + 4)}.webp`,
  subscriptionPrice,
  subscribeNum,
  read,
}))

export interface StoredCircle {
  id: string
  name: string
  desc: string
  coverPath: string
  popluarNum: number
  read: number
  topicIds: string[]
  memberId: string
  createTime: number
}

/**
 * `popluarNum` falls from 2860 by 540 a row to 1240 in the fourth, then continues at 700 and loses
 * 50 a row. The twelfth row takes `members[20]`, so the member list needs at least 21 entries.
 */
export const circles: StoredCircle[] = (
  [
    ['机械臂爱好者', '一起给它编新动作', 'news-03', 10],
    ['节能小能手', '从一盏灯开始', 'news-05', 11],
    ['读图会', '每周拆一张图纸', 'course-12', 4],
    ['安全员之家', '把隐患说在前面', 'course-01', 8],
    ['内训师俱乐部', '备课、试讲、互相挑刺', 'course-05', 9],
    ['表格研究所', '一个公式省半天', 'course-07', 2],
    ['车间摄影', '记录设备和它们的主人', 'news-02', 7],
    ['午休读书', '每天二十页', 'course-18', 5],
    ['新人树洞', '问什么都不丢人', 'course-21', 1],
    ['包装改善', '少一层，也能到', 'course-24', 14],
    ['英语晨读', 'Ten minutes a day', 'course-27', 13],
    ['客户现场', '回来的人讲给没去的人听', 'course-30', 3],
  ] as const
).map(([name, desc, cover, topic], index) => ({
  id: `circle-${index + 1}`,
  name,
  desc,
  coverPath: `/media/covers/${cover}.webp`,
  popluarNum: index < 4 ? 2860 - index * 540 : 900 - index * 50,
  read: 5200 - index * 390,
  topicIds: [topicId(topic)],
  memberId: members[index + 9]!.id,
  createTime: daysBefore(Date.now(), 300 - index * 9),
}))
