/*
 * Holds the homework that the demo starts with and the works handed in for it. The tasks are fixed
 * when the module loads, while the works are built by a call with a moment, so that their times
 * lie a set number of hours before it. Works point to tasks and to members by place in their
 * lists, so the order of both lists decides who wrote what for which task. One attachment helper
 * serves both sides.
 */
import type { StudyTask, Work, WorkAttachment } from '../../../src/api/homework'
import { sectionTypes } from '../../../src/api/courseStudy'
import { members } from '../members'
import { courseFiles } from '../study/courseFiles'
import { courses, sectionsOf } from '../study/courses'

/** A piece of homework as its author set it. */
export interface TaskRecord extends Required<Pick<StudyTask, 'id' | 'name' | 'content' | 'attachmentList'>> {
  reviewerIds: string[]
  /** What it belongs to, as to-do rows number it: 1 a course, 2 a subject, 3 a class. */
  businessType: number
}

export interface WorkRecord extends Omit<Work, 'isReviewer' | 'memberName'> {
  commitTime: number
}

/**
 * Looked up by account name and needed at load: the tasks below read its id, so without this
 * member the module would throw.
 */
const reviewer = members.find(({ name }) => name === 'chensiyuan')!
/**
 * A name that is a key of courseFiles borrows that file's id, as "video" does; any other name gets
 * an id of its own with "file-" in front. Without a contentType the field stays undefined.
 */
const file = (name: string, title: string, contentType?: WorkAttachment['contentType']): WorkAttachment => ({
  attachmentId: name in courseFiles ? courseFiles[name as keyof typeof courseFiles].id : `file-${name}`,
  name: title,
  contentType,
})

/** One attachment of every kind. */
const attachments = [
  file('hazards', '隐患排查清单.pdf', 1),
  file('picture', '示例：堵住的安全通道.webp', 2),
  file('audio', '安全员的五分钟讲解.mp3', 3),
  file('video', '示范：怎样拍清楚一处隐患.mp4', 4),
  file('epub', '安全员口袋书.epub', 5),
  file('templates', '报告模板.zip'),
  file('notes', 'notes.RAR'),
]

/**
 * The first task section found in any course. The first task takes its id and name from it, so
 * that the section's resourceId leads to a task that exists.
 */
const section = courses.flatMap(sectionsOf).find(({ sectionType }) => sectionType === sectionTypes.task)!

/** Homework of a position's plan. */
export const positionTask: TaskRecord = {
  id: 'position-task-01',
  name: '我的岗位改进计划',
  content: '<p>选一件每周都要做的事，写下你打算怎样把它做得更快或更稳，以及怎样知道它变好了。</p>',
  attachmentList: [],
  reviewerIds: [reviewer.id],
  businessType: 1,
}

/**
 * seedWorks picks tasks by place: the first gets the ten works of handedIn, the second the class
 * work. Put new tasks after these two.
 */
export const tasks: TaskRecord[] = [
  {
    id: section.resourceId,
    name: section.name,
    content:
      '<p>在你每天经过的地方，找一处可能伤到人的隐患，拍下来，写清三件事：</p><ol><li>它在哪里，什么时候最危险</li><li>可能造成什么后果</li><li>你建议怎么改</li></ol><p>照片请不要拍到同事的脸。</p>',
    attachmentList: attachments,
    reviewerIds: [reviewer.id],
    businessType: 1,
  },
  {
    id: 'class-task-01',
    name: '新员工第一周心得',
    content: '<p>写三百字以内：这一周最意外的一件事，和你想马上试一试的一件事。</p>',
    attachmentList: [],
    reviewerIds: [reviewer.id],
    businessType: 3,
  },
  {
    id: 'class-task-02',
    name: '一页纸：今天最想追问的一个问题',
    content: '<p>写下今天课上你最想追问的一个问题，以及你打算去问谁。</p>',
    attachmentList: [],
    reviewerIds: [reviewer.id],
    businessType: 3,
  },
  positionTask,
]

/**
 * The author is a place in members, counted from 0. The order of the rows matters too, since
 * seedWorks derives age, status and score from it.
 */
const handedIn: [author: number, title: string, text: string][] = [
  [6, '二号门的地插松了', '地插盖翘起来半厘米，推车经过会绊住。建议换成带锁的盖板。'],
  [8, '货架第三层没有护网', '纸箱已经探出来了，午休时常有人从下面走。建议当天先把重物移到底层。'],
  [10, '洗手间门口的积水', '拖把桶就放在门后，地面一直湿。建议加一块吸水垫。'],
  [11, '配电箱前堆了样品', '需要断电时打不开门。建议画黄线，一米内不放东西。'],
  [13, '叉车转弯处没有镜子', '两边都看不见来人，每天早上最忙。建议装一面广角镜。'],
  [15, '梯子少一只脚垫', '放在地砖上会滑。已经挂牌停用，请采购脚垫。'],
  [16, '灭火器压力不足', '指针在红区，上次检查是八个月前。建议扫码登记每月检查。'],
  [18, '打磨区有人不戴护目镜', '护目镜放在办公室里。建议挂在砂轮机旁边。'],
  [19, '安全出口灯不亮', '四楼西侧楼梯，晚上完全看不见台阶。'],
  [20, '开水间的插排', '离水槽只有二十厘米。建议移到高处并加防水盒。'],
]

const hour = 3600 * 1000

/**
 * Rows grow older by nine hours each: the first was handed in 3 hours before now, the seventh 57.
 * Rows from index 6 on also carry a review, which must come after the hand-in: at index 6 it is 30
 * hours old, with a score of 950 - 210 = 740. Below 6 the spread adds nothing, so those works have
 * no auditTime, score or comments. Index 7 alone gets status 4 and the remark asking for another
 * picture.
 */
export const seedWorks = (now: number): WorkRecord[] => [
  ...handedIn.map(([author, title, text], index): WorkRecord => ({
    id: `work-seed-${index + 1}`,
    taskId: tasks[0]!.id,
    memberId: members[author]!.id,
    title,
    content: `<p>${text}</p>`,
    contentTxt: text,
    // The first one is a film, with a picture and a record beside it.
    attachmentId: index ? undefined : courseFiles.video.id,
    attachmentList: index ? [] : [file('picture', '地插近照.webp', 2), file('audio', '现场说明.mp3', 3)],
    commitTime: now - (index * 9 + 3) * hour,
    finishStatus: index < 6 ? 3 : index === 7 ? 4 : 1,
    ...(index >= 6 && {
      auditTime: now - index * 5 * hour,
      score: 950 - index * 35,
      comments: index === 7 ? '照片看不清位置，请补一张全景。' : '写得清楚，建议可行。',
    }),
  })),
  {
    id: 'work-seed-class',
    taskId: tasks[1]!.id,
    memberId: members[4]!.id,
    title: '原来仓库有自己的节奏',
    content: '<p>最意外的是早上七点的仓库：没有人说话，却没有一步是乱的。我想试试他们的三色便签。</p>',
    contentTxt: '最意外的是早上七点的仓库：没有人说话，却没有一步是乱的。我想试试他们的三色便签。',
    attachmentList: [],
    commitTime: now - 20 * hour,
    finishStatus: 3,
    isClassWork: true,
  },
]
