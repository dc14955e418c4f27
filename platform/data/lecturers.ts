import { Table } from '../core/table'
import { demoItems, twoDigits } from './items'
import { members } from './members'

export const lecturers = members.slice(1, 9).map((member, index) => ({
  lecturerId: `lecturer-${twoDigits(index + 1)}`,
  lecturerName: member.fullName,
  memberId: member.id,
  headPortraitPath: `/${member.portrait}`,
  organizationId: member.organizationId,
  levelName: ['金牌讲师', '高级讲师', '讲师'][index % 3],
}))

/** What lecturers say of themselves; the last of them has not written anything yet. */
const introductions = [
  '十六年制造现场经验，从班组长做到运营总监。相信好课程是从一次停线开始的。',
  '教过八期新员工训练营，最喜欢听学员说“原来可以这样”。',
  '把复杂的流程画成一张图，是她的拿手好戏。',
  '审核过上百家供应商，随身带着一本错题本。',
  '数据分析师，业余时间写侦探小说。',
  '安全工程师，去过两百多个车间。',
  '曾经的销售冠军，现在专心教别人怎样倾听。',
]

/** What a lecturer says of themselves, as plain text and as HTML. */
export interface Introduction {
  /** The lecturer's. */
  id: string
  content: string
  contentRich: string
}

export const createIntroductions = () =>
  new Table<Introduction>(
    'introduction',
    introductions.map((content, index) => ({
      id: lecturers[index]!.lecturerId,
      content,
      contentRich: `<p>${content}</p><p>授课方向：</p><ul><li>现场管理与改善</li><li>带新人的方法</li></ul><p><img src="/media/covers/class-0${(index % 3) + 1}.webp" alt=""></p>`,
    })),
  )

/** Courses that are taught face to face. */
export const faceCourses = demoItems('class', [
  ['班前会怎么开', '四十分钟，现场演练三遍。'],
  ['一对一辅导的技巧', '两人一组，带着真实的问题来。'],
  ['现场 5S 走查', '边走边讲，请穿防滑鞋。'],
])
