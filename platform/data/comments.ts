/*
 * Fills the tables for comments, replies and praise with a lively but repeatable discussion.
 * Comments go in first, because replies and praise need their ids, authors and times. Authors,
 * counts and ages are worked out from a comment's place in its list, not drawn at random.
 */
import type { CommentObject } from '../../src/api/comments'
import { Table } from '../core/table'
import { members } from './members'

interface Written {
  id: string
  memberId: string
  /** HTML. */
  content: string
  createTime: number
  /** 0: waits for its review. */
  auditStatus: 0 | 1
}

/**
 * `businessId` and `businessType` together name the thing commented on; the seeds use 1 for a
 * course, 2 for a subject and 4 for a class.
 */
export interface StoredComment extends Written {
  businessId: string
  businessType: number
  title?: string
  topStatus?: 1
  essenceStatus?: 1
}

export interface StoredReply extends Written {
  /** The comment. */
  parentId: string
  toMemberId: string
}

export interface StoredPraise {
  id: string
  memberId: string
  objectId: string
  objectType: CommentObject
}

export interface StoredReport {
  id: string
  /** Who reports. */
  memberId: string
  time: number
  report: Record<string, string>
}

/** The newest first. */
const courseComments = [
  '看完第一章，马上回去检查了自己工位的护目镜。',
  '“随手可做的防护”这一节特别实用，已经转给班组的同事。',
  '希望能增加一节关于高处作业的内容。',
  '案例讲得很清楚，尤其是叉车那一段。',
  '请问第二章的测验可以重考吗？',
  'Clear and to the point. I watched it twice before my first shift.',
  '老师语速刚好，通勤路上也能听。',
  '班前五分钟的音频我们每天早上都在放。',
  '配的图片可以下载吗？想打印出来贴在看板上。',
  '学完以后才发现，原来消防通道前放一辆推车也算违规。我们部门当天就重新画了地面标线，把常用物料的位置也一起调整了，现在找东西反而更快。',
  '通俗易懂，新同事也能马上跟上。',
  '建议每季度复习一次。',
  '第三节的检查表已经用起来了，很省时间。',
  '讲得好！',
  '如果能有不同岗位的版本就更好了。',
  '和线下培训配合着看，印象更深。',
  '谢谢课程组，终于把六类风险记住了。',
]
const pinned = [
  '【课程组】本课程配套的检查表可以在“附件”里下载，欢迎大家在这里交流使用心得。',
  '安全不是口号，是每一次开机前多看的那一眼。和大家共勉。',
]
const answers = [
  '可以的，每人有三次机会。',
  '我们班组也是这样做的，效果不错。',
  '已经记下了，下次更新会加上。',
  '同感！',
]

const hour = 3_600_000

/** What members said, fresh for each platform. */
export function createComments() {
  const comments = new Table<StoredComment>('comment')
  const replies = new Table<StoredReply>('reply')
  const praises = new Table<StoredPraise>('praise')
  const now = Date.now()
  // Wraps around, so an index may exceed the number of members, but the list must not be empty.
  const author = (index: number) => members[index % members.length]!.id

  // Comments lie seven hours apart, the first two hours back. `more` is spread last and may
  // override any field.
  const say = (
    businessId: string,
    businessType: number,
    texts: string[],
    more: Partial<StoredComment> = {},
  ) =>
    texts.map((content, place) =>
      comments.insert({
        businessId,
        businessType,
        content,
        memberId: author(place * 3 + texts.length + 7),
        createTime: now - (place * 7 + 2) * hour,
        auditStatus: 1,
        ...more,
      }),
    )
  const course = [...say('course-01', 1, pinned, { topStatus: 1 }), ...say('course-01', 1, courseComments)]
  course[1]!.essenceStatus = 1
  // One of the demo account's own.
  course[4]!.memberId = members[0]!.id
  say('subject-01', 2, ['四门课一个月学完，节奏刚好。', '导师每周都会回复问题，感谢！', '期待进阶版。'])
  say('class-01', 4, ['分组讨论很有收获，期待下一次车间参观。', '请问结营晚会可以带家属吗？'])

  // Runs after the change of author above, since replies copy `memberId` into `toMemberId`.
  course.forEach(({ id, memberId, createTime }, place) => {
    // Place 4 gets 20 % 9 = 2 praises, from neighbouring members.
    for (let fan = 0; fan < (place * 5) % 9; fan++)
      praises.insert({ memberId: author(fan + 10), objectId: id, objectType: 1 })
    // At most three replies, ten minutes apart. The newest comment is two hours old, so none lies
    // in the future.
    for (let turn = 0; turn < (place + 2) % 4; turn++)
      replies.insert({
        parentId: id,
        memberId: author(place + turn + 1),
        toMemberId: memberId,
        content: answers[(place + turn) % answers.length]!,
        createTime: createTime + (turn + 1) * 600_000,
        auditStatus: 1,
      })
  })
  return { comments, replies, praises, reports: new Table<StoredReport>('report') }
}
