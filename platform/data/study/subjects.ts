/*
 * Holds the subjects as short items and builds a full record from each when the module loads. A
 * record starts from defaults worked out from the item's place in the list, then takes over what
 * its seed says. Its chapters come from the seed or, without any there, from a short table of
 * courses and exams, and chaptersOf turns either into sections with ids. Since this runs at load,
 * the seeds, the table and the topic names have to be declared above subjectRecords.
 */
import type { PriceInfo } from '../../../src/api/payments'
import {
  subjectSectionTypes,
  type SubjectAttachment,
  type SubjectChapter,
  type SubjectDetail,
  type SubjectSection,
  type SubjectType,
} from '../../../src/api/subject'
import { classes } from '../classes'
import { exams } from '../exams'
import { daysBefore, demoItems, spread, type DemoItem } from '../items'
import { lives } from '../lives'
import { organizations } from '../organizations'
import { surveys } from '../surveys'
import { courseItems } from './courseItems'

/**
 * The order matters: the place in this list decides a subject's default hours, credit, topic,
 * organization and date, and its number in `contents`. Other modules pick subjects by place too,
 * so new ones belong at the end.
 */
export const subjects = demoItems('subject', [
  ['百日成长计划', '给入职三个月内的伙伴：四门课程、一次考试和一位导师。'],
  ['储备干部进阶之路', '从专业骨干到团队带头人的十二周。'],
  ['客户旅程地图', '沿着客户走过的路，找到每一个可以更好的瞬间。'],
  ['职业方向指南针', '看清兴趣、能力和岗位，规划下一步。'],
  ['智能工厂通识', '写给每一位制造人的自动化与数据基础。'],
  ['协作拼图', '项目管理、沟通与冲突处理的组合课程。'],
  ['内训师认证', '从会做到会教，拿到讲台的第一张通行证。'],
  ['行业公开课', '与兄弟院校共享的公开课，在新页面中学习。'],
  ['绿色工厂参观日', '由合作平台提供的线上展厅。'],
  ['班组长必修营', '排班、交接、安全和士气，一线管理的四根柱子。'],
  ['新品上市冲刺', '产品、卖点、演示和答疑，上市前两周学完。'],
  ['数据分析师养成', '从看懂到会算，从会算到会讲。'],
  ['金牌客服之路', '接得住情绪，解决得了问题。'],
  ['质量改善实战', '带着自己的问题来，带着方案走。'],
  ['安全员持证学习', '考证前的系统复习与模拟练习。'],
  ['非财务经理的财务课', '预算、成本与现金流的三次小测。'],
  ['产品经理工具箱', '访谈、原型、优先级，一件件学会用。'],
  ['跨部门沟通月', '四周，每周一个小习惯。'],
  ['项目经理训练营', '从立项到复盘的完整一圈。'],
  ['仓储与物流基础', '收、存、拣、发，看懂一座仓库。'],
  ['面试官认证', '会问、会听、会判断。'],
  ['远程协作指南', '不在一间办公室，也在一个节奏里。'],
  ['机器人操作入门', '安全第一，然后才是示教器。'],
  ['户外领导力', '在山里练习决策与信任。'],
])

/**
 * These are type numbers, not records: `exam` marks a section as an exam, while the exam itself
 * comes from `exams`.
 */
const { link, task, exam, course, faceClass, survey, assessment, live } = subjectSectionTypes

/**
 * A text in place of an item stands for something without a record of its own: it becomes the
 * name, and chaptersOf makes up a resource id. The third part overrides what chaptersOf sets, such
 * as `required: 0` for an optional section.
 */
type SectionSeed = [sectionType: number, item: DemoItem | string, more?: Partial<SubjectSection>]
interface ChapterSeed {
  name: string
  /**
   * Left out, it counts as 0 in chaptersOf.
   */
  learnSequence?: 0 | 1
  sections: SectionSeed[]
}

/** Courses by their numbers. */
const coursesNo = (...numbers: number[]): SectionSeed[] =>
  numbers.map(number => [course, courseItems[number - 1]!])

export interface SubjectRecord extends SubjectDetail, Pick<DemoItem, 'visits'> {
  id: string
  subjectType: SubjectType
  /** 10: a subject of the resource platform. */
  source?: number
  publishClient?: number
  organizationId: string
  topics: string[]
  /**
   * In milliseconds, counted back from the moment the module was loaded.
   */
  shelveTime: number
  chapters: SubjectChapter[]
  /** What the member has to pay; free subjects have none. */
  price?: PriceInfo
}

/**
 * A seed names just what differs from the defaults in subjectRecords. Its chapters have a shorter
 * form, because section ids are given out later.
 */
type Seed = Partial<Omit<SubjectRecord, 'chapters'>> & { chapters?: ChapterSeed[] }

const attachment = (attachmentId: string, attachmentType: number, name: string): SubjectAttachment => ({
  attachmentId,
  attachmentType,
  name,
})

/**
 * The keys are subject ids. A subject that is missing here, or has no chapters here, gets those of
 * shortSubject, as subject-23 does; one with a `url` ends up without chapters.
 */
const seeds: Record<string, Seed> = {
  'subject-01': {
    photos: ['第一天：认识车间', '和导师的第一次见面', '小组复盘', '结业合影'].map((name, at) => ({
      src: `/media/covers/course-${String(at + 1).padStart(2, '0')}.webp`,
      name,
      createTime: daysBefore(Date.now(), 280 - at * 31, 14),
    })),
    learnSequence: 1,
    chapters: [
      {
        name: '第一周 认识这里',
        sections: [
          ...coursesNo(4),
          [link, '园区地图与班车时刻', { url: '/media/pages/protection.html', required: 0 }],
        ],
      },
      {
        name: '第二周 学会保护自己',
        learnSequence: 1,
        sections: [
          ...coursesNo(1),
          [exam, exams[0]!, { required: 0 }],
          [survey, surveys[0]!, { required: 0 }],
        ],
      },
      {
        name: '第三周 和大家一起工作',
        sections: [
          ...coursesNo(3, 15),
          [task, '写一封给导师的信', { required: 0 }],
          [live, lives[0]!, { required: 0 }],
          [faceClass, classes[0]!, { required: 0 }],
          [assessment, '导师带教评估', { required: 0 }],
        ],
      },
    ],
  },
  'subject-02': {
    price: { tipStatus: 4, coin: 9900, discountCoin: 5900, cardName: '' },
    chapters: [
      {
        name: '先试一课',
        sections: [[course, courseItems[11]!, { isTrialWatch: 1 }]],
      },
      { name: '看懂经营', sections: coursesNo(14, 47) },
      { name: '带好团队', sections: [...coursesNo(7, 51, 52), [exam, exams[1]!]] },
    ],
  },
  'subject-03': {
    subjectType: 2,
    learnSequence: 1,
    chapters: [
      { name: '听见客户', sections: coursesNo(42) },
      { name: '走一遍门店', sections: [...coursesNo(6), [survey, surveys[0]!, { required: 0 }]] },
      { name: '第一次拜访', sections: coursesNo(25) },
      { name: '跟进不掉线', sections: coursesNo(24) },
      { name: '把投诉变礼物', learnSequence: 1, sections: coursesNo(27, 11) },
      { name: '谈出双赢', sections: coursesNo(26) },
      { name: '服务大比武', sections: [[exam, exams[2]!]] },
    ],
  },
  'subject-04': {
    subjectType: 1,
    chapters: [{ name: '为你推荐', sections: coursesNo(57, 13, 50) }],
  },
  'subject-05': {
    source: 10,
    chapters: [
      { name: '走进产线', sections: coursesNo(16, 37) },
      { name: '设备会说话', sections: [...coursesNo(38, 39), [exam, exams[0]!, { required: 0 }]] },
    ],
    courseAttachments: [
      attachment('file-pdf', 1, '产线安全手册'),
      attachment('file-picture', 2, '厂区平面图'),
      attachment('file-epub', 7, '设备员口袋书'),
      attachment('file-scorm', 4, '停机演练.zip'),
    ],
  },
  'subject-08': { url: '/media/pages/factory.html' },
  'subject-09': { subjectType: 3, url: 'https://partner.bailing.example/subject/out-detail/9' },
  // A subject of the resource platform that phones cannot show.
  'subject-15': { isSupervise: true, chapters: [{ name: '持证必学', sections: coursesNo(1, 10) }] },
  'subject-23': { source: 10, publishClient: 1 },
}

/** Subjects without a seed of their own: a few courses, and for most of them an exam. */
const contents: Record<number, [courses: number[], exam?: number]> = {
  6: [[12, 20], 9],
  7: [[17, 52], 6],
  10: [[51, 36], 4],
  11: [[44, 26], 9],
  12: [[22, 23], 2],
  13: [[27, 11], 3],
  14: [[34, 33], 8],
  16: [[48, 14], 5],
  17: [[43, 42], 9],
  18: [[17, 19, 18, 20]],
  19: [[21, 12], 4],
  20: [[10, 41], 1],
  21: [[49, 50]],
  22: [[53, 19]],
  23: [[37, 16], 1],
  24: [[5, 51], 4],
}
/**
 * Takes the subject's number, counted from one. Number 7 gets a chapter with courses 17 and 52 and
 * a second one with the sixth exam; number 18 names no exam and gets the first chapter alone.
 */
function shortSubject(number: number): ChapterSeed[] {
  // Subjects 8 and 9 come here too, as their seeds have no chapters, but are not in `contents`.
  // The empty list keeps this from failing, and subjectRecords drops the result because they have
  // a `url`.
  const [courses, examNumber] = contents[number] ?? [[]]
  const test = examNumber && exams[examNumber - 1]
  return [
    { name: '学一学', sections: coursesNo(...courses) },
    ...(test ? [{ name: '练一练', sections: [[exam, test] satisfies SectionSeed] }] : []),
  ]
}

/**
 * Gives each section its id, name and resource, in the order of the seeds.
 */
function chaptersOf(id: string, chapters: ChapterSeed[]): SubjectChapter[] {
  // Stands outside the loop so that the count runs on through all chapters and ids stay unique
  // within the subject. In subject-01 the first chapter has sections 1 and 2, and the second
  // begins with 3. A section put in earlier therefore shifts the ids of those after it.
  let number = 0
  return chapters.map(({ name, learnSequence = 0, sections }) => ({
    name,
    learnSequence,
    courseChapterSections: sections.map(([sectionType, item, more]): SubjectSection => {
      const section = `${id}-section-${++number}`
      // The letter to the mentor in subject-01 is its eighth section, so its resource id is
      // `subject-01-section-8-item`.
      const { id: resourceId, name } = typeof item === 'string' ? { id: `${section}-item`, name: item } : item
      // `more` comes last so that it can replace `required` and add fields such as `url`.
      return { id: section, resourceId, name, sectionType, required: 1, ...more }
    }),
  }))
}

const topicNames = '新人求助 演讲与表达 客户故事 一起读书 车间那些事 效率工具'.split(' ')

/**
 * Same order as `subjects`, so that a place in one list is the same place in the other.
 */
export const subjectRecords: SubjectRecord[] = subjects.map((item, index) => {
  const { id, name, description, coverPath, visits } = item
  // `chapters` is taken out of the seed here, because `more` is spread into the record and must
  // not carry chapters in their short form.
  const { chapters = shortSubject(index + 1), ...more } = seeds[id] ?? {}
  // The inner list holds places in `organizations` and repeats after five subjects: the third and
  // the eighth both get number 4.
  const organization = organizations[[0, 0, 4, 13, 8][index % 5]!]!
  // The defaults stand before `...more`, so a seed can replace them, and `chapters` after it. For
  // the third subject, index 2, they give 4 hours, 3 credits and a date 1030 days back. The date
  // moves 45 days per subject: the last of the 24 is 85 days old, and index 25 would already pass
  // the present.
  return {
    id,
    name,
    coverPath,
    visits,
    description: `<p>${description}</p>`,
    subjectType: 0,
    learnSequence: 0,
    versionId: `${id}-v1`,
    courseHour: 2 + (index % 5),
    credit: 1 + (index % 4),
    avgScore: spread(`rating-${id}`, 72, 98),
    organizationId: organization.id,
    releaseOrgName: organization.name,
    shelveTime: daysBefore(Date.now(), 1120 - index * 45),
    topics: [topicNames[index % topicNames.length]!],
    ...more,
    chapters: more.url ? [] : chaptersOf(id, chapters),
  }
})
