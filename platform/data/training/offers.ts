/*
 * Makes the notices, photos and votes of the first training class. Their times are moments counted
 * from the day the platform started and turned into timestamps by the calendar passed in, so the
 * content looks recent whenever it is built. Notices are also held back to before the start
 * itself. Votes come with ballots worked out by a fixed formula, so the counts are the same each
 * time.
 */
import type { ClassNotice, ClassPhoto } from '../../../src/api/training'
import type { VoteQuestion } from '../../../src/api/vote'
import { twoDigits } from '../items'
import { lecturer, teacher } from './records'
import type { Calendar } from './moments'

export type NoticeRecord = ClassNotice & { classId: string }

/**
 * Notices are dated half past eight on their day, since 8.5 hours reads as 8:30. The minimum keeps
 * today's notice out of the future: if the platform starts at 7:00, it is dated 6:59. The rows mix
 * strings and numbers, hence the conversions.
 */
export const classNotices = (at: Calendar, started: number): NoticeRecord[] =>
  [
    // Written this morning, or a minute ago.
    ['今天下午的课改到 305', '<p>201 的投影仪坏了，下午两点请直接到二号楼 305。座位和上午一样。</p>', 0],
    [
      '关于第二阶段作业的几个问题',
      '<p>这两天收到最多的三个问题，在这里一起回答：</p><ol><li>字数不是越多越好，三百字以内，把一件事写透。</li><li>可以手写后拍照，但请保证光线充足，能看清每一行。</li><li>小组可以互相看，但请交自己的那一份。评语会在两天内写好，通过后不能再改。</li></ol><p>还有问题，请在讨论区留言，我每天晚上八点会集中看一遍。</p>',
      -3,
    ],
    [
      '破冰抽奖开始了',
      '<p>每人三次机会，奖品在培训中心前台领取。</p><p><a href="#/lottery/2/lottery-2">去抽奖</a></p>',
      -17,
    ],
    ['欢迎来到训练营', '<p>请先完成报到，再看一眼学员手册。</p>', -18],
  ].map(([title, content, day], index) => ({
    id: `class-notice-${index + 1}`,
    classId: 'class-01',
    title: String(title),
    content: String(content),
    memberName: '王雨桐',
    createTime: Math.min(at([Number(day), 8.5]), started - 60_000),
  }))

const photoNames = ['开营第一天', '分组破冰', '车间参观', '沙盘推演', '午后讨论', '夜谈']

export const classPhotos = (at: Calendar): (ClassPhoto & { classId: string })[] =>
  Array.from({ length: 18 }, (_, index) => {
    // Three on each occasion, the newest first.
    const occasion = 5 - Math.floor(index / 3)
    // The first three photos use class covers 1 to 3, the others course covers from 12 to 26. With
    // the dates below, photos 1 to 3 fall three days ago at 16, 14 and 12 o'clock, and the last
    // three on day -18, when the class began.
    const path = `/media/covers/${index < 3 ? `class-${twoDigits(index + 1)}` : `course-${twoDigits(index + 9)}`}.webp`
    return {
      classId: 'class-01',
      attachmentId: `class-photo-${index + 1}`,
      path,
      thumbnailPath: path,
      name: photoNames[occasion]!,
      createTime: at([occasion * 3 - 18, 16 - (index % 3) * 2]),
    }
  })

/**
 * Ballots are keyed by voter and then by question id, so a voter has one entry for each question;
 * the values are option names such as "A", not texts.
 */
export interface VoteRecord {
  id: string
  classId: string
  name: string
  publisherId: string
  startTime: number
  endTime: number
  questions: VoteQuestion[]
  /** What each voter chose: the options of each question. */
  ballots: Record<string, Record<string, string[]>>
}

/**
 * More than one allowed choice makes it type 2. Names come from four letters, so a fifth option
 * would get an empty name.
 */
const question = (id: string, content: string, options: string[], maxChoice = 1): VoteQuestion => ({
  id,
  content: `<p>${content}</p>`,
  type: maxChoice === 1 ? 1 : 2,
  maxChoice,
  questionAttrs: options.map((text, index) => ({ name: 'ABCD'.charAt(index), value: `<p>${text}</p>` })),
})

/**
 * Each made-up ballot picks one option, even where two are allowed. With three options the first
 * three voters choose A, C and B, which splits the votes evenly; with four, voters 1 to 3 choose A
 * and 4 to 6 choose B.
 */
export const classVotes = (at: Calendar): VoteRecord[] => {
  // Runs from two days before the start to five days after it, so this vote is open when the
  // platform begins.
  const open = [
    question('vote-1-1', '结营晚会选哪个主题？', ['星空下的营地', '老车间新故事', '柏岭好声音']),
    question('vote-1-2', '你愿意帮哪些忙？最多选两项。', ['布置场地', '主持', '拍照', '准备茶点'], 2),
  ]
  // Ended twelve days before the start, so it can show a finished result.
  const over = [question('vote-2-1', '第一次小组活动去哪里？', ['植物园', '科技馆', '老城区徒步'])]
  // Some have voted before the demo begins.
  const ballots = (questions: VoteQuestion[], voters: number) =>
    Object.fromEntries(
      Array.from({ length: voters }, (_, voter) => [
        `partner-${voter + 1}`,
        Object.fromEntries(
          questions.map(({ id, questionAttrs }) => [
            id,
            [String(questionAttrs[(voter * 7 + (voter % 3)) % questionAttrs.length]!.name)],
          ]),
        ),
      ]),
    )
  return [
    {
      id: 'class-vote-1',
      classId: 'class-01',
      name: '结营晚会怎么办，你来定',
      publisherId: teacher,
      startTime: at([-2, 9]),
      endTime: at([5, 20]),
      questions: open,
      ballots: ballots(open, 41),
    },
    {
      id: 'class-vote-2',
      classId: 'class-01',
      name: '第一次小组活动去哪里',
      publisherId: lecturer,
      startTime: at([-16, 9]),
      endTime: at([-12, 20]),
      questions: over,
      ballots: ballots(over, 73),
    },
  ]
}
