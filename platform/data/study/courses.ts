/*
 * Builds the full course records from short seeds. courseOf joins an item with its seed, or with a
 * short course when it has none, and fills in the rest from the item's position: shelf, lecturer,
 * maker, score, price and release date. This happens once, on import, so the constants that
 * courseOf reads have to stand above courses. CourseTable then adds one unreleased course, which
 * its lists leave out while its sections can still be reached.
 */
import { forCardMembers, forCoins, forMoney } from '../shop/prices'
import {
  sectionTypes,
  type CourseAttachment,
  type CourseChapter,
  type CourseDetail,
  type CourseSection,
} from '../../../src/api/courseStudy'
import type { PriceInfo } from '../../../src/api/payments'
import { Table } from '../../core/table'
import { daysBefore, type DemoItem } from '../items'
import { lecturers } from '../lecturers'
import { organizations } from '../organizations'
import { courseCategories } from './categories'
import { attachmentType, courseFiles } from './courseFiles'
import { courseItems, courseShelves, newCourse } from './courseItems'

/** All sample media last this long. */
export const lessonSeconds = 180

type FileName = keyof typeof courseFiles
type Kind = keyof typeof kinds
/**
 * What a section of each kind starts with. file is a key of courseFiles, and kinds without one get
 * no attachment. page and sheet share a section type and differ by fileType. as const keeps the
 * literal keys and names, from which Kind is derived.
 */
const kinds = {
  video: { sectionType: sectionTypes.mp4, file: 'video', totalTime: lessonSeconds },
  audio: { sectionType: sectionTypes.mp3, file: 'audio', totalTime: lessonSeconds },
  pdf: { sectionType: sectionTypes.pdf, file: 'pdf' },
  picture: { sectionType: sectionTypes.image, file: 'picture' },
  epub: { sectionType: sectionTypes.epub, file: 'epub' },
  scorm: { sectionType: sectionTypes.scorm, file: 'scorm' },
  page: { sectionType: sectionTypes.url },
  sheet: { sectionType: sectionTypes.url, fileType: 'xlsx' },
  courseware: { sectionType: sectionTypes.kj },
  task: { sectionType: sectionTypes.task },
  exam: { sectionType: sectionTypes.exam },
  survey: { sectionType: sectionTypes.survey },
} as const satisfies Record<string, Partial<CourseSection> & { file?: FileName }>

/**
 * The third part has the last word over what the kind and courseOf set.
 */
type SectionSeed = [kind: Kind, name: string, more?: Partial<CourseSection>]
interface ChapterSeed {
  name: string
  /**
   * Counts as 0 when left out.
   */
  learnSequence?: 0 | 1
  sections: SectionSeed[]
}
/**
 * Fields other than chapters and attachments replace the values that courseOf works out.
 */
interface CourseSeed extends Partial<CourseDetail> {
  chapters: ChapterSeed[]
  attachments?: [file: FileName, name: string][]
}

export interface CourseRecord extends CourseDetail {
  /** Each section with what finishes it. */
  courseChapters: CourseChapter[]
  /**
   * Built from the course id with the ending -v1.
   */
  versionId: string
  visits: number
  organizationId: string
  categoryId: string
  /** Names of its topics. */
  topics: string[]
  /** What the member has to pay; free courses have none. */
  price?: PriceInfo
}

/**
 * Keeps the order of chapters and of the sections in them. It asks for the chapters alone, so
 * courseOf can call it before the record is complete.
 */
export const sectionsOf = ({ courseChapters }: Pick<CourseRecord, 'courseChapters'>) =>
  courseChapters.flatMap(chapter => chapter.courseChapterSections)

/** Stands for the origin of the company's file server, which the course service knows. */
export const filesRoot = '{files}'

/**
 * Keyed by course id; a course that is not listed here gets shortCourse.
 */
const seeds: Record<string, CourseSeed> = {
  'course-01': {
    addType: 2,
    learnSequence: 0,
    chapters: [
      {
        name: '第一章 看见风险',
        learnSequence: 1,
        sections: [
          ['video', '六类常见风险'],
          ['audio', '班前五分钟：听一个真实案例', { subFileId: 'file-pdf', subFileName: '车间安全手册' }],
          ['video', '随手可做的防护'],
        ],
      },
      {
        name: '第二章 动手查一查',
        sections: [
          ['pdf', '车间安全手册'],
          ['picture', '疏散路线图'],
          ['epub', '安全员口袋书'],
          ['page', '在线查询：劳保用品清单', { url: '/media/pages/protection.html' }],
          ['courseware', '互动课件：找出隐患'],
          ['scorm', '模拟演练：设备停机'],
          ['sheet', '劳保用品台账', { url: `${filesRoot}/media/pages/stock.html` }],
        ],
      },
      {
        name: '第三章 交一份答卷',
        sections: [
          ['task', '拍下你身边的一处隐患'],
          ['exam', '安全生产月知识考试', { resourceId: 'exam-01' }],
          ['survey', '食堂满意度小调查', { resourceId: 'survey-01' }],
        ],
      },
    ],
    attachments: [
      ['pdf', '车间安全手册'],
      ['word', '班前检查表（可打印，含叉车、钻床、配电房和仓库四个区域的全部检查项目）'],
      ['picture', '疏散路线图'],
      ['audio', '班前五分钟录音'],
      ['video', '六类常见风险'],
      ['epub', '安全员口袋书'],
      ['archive', '安全海报打包下载'],
    ],
  },
  'course-05': {
    addType: 2,
    chapters: [
      {
        name: '试看',
        sections: [['video', '从做事到带人', { isTrialWatch: 1 }]],
      },
      {
        name: '正课',
        sections: [
          ['video', '分配任务：说清三件事'],
          ['video', '给出反馈的时机'],
        ],
      },
    ],
  },
  // Phones cannot show it.
  'course-60': {
    source: 10,
    publishClient: 1,
    chapters: [{ name: '目录', sections: [['video', '碳足迹计算器']] }],
  },
  'course-16': {
    source: 10,
    resourceDisplay: 1,
    chapters: [
      {
        name: '目录',
        sections: [
          ['video', '一条产线的一天'],
          ['page', '虚拟参观', { url: '/media/pages/factory.html?token={token}', isCloud: 2 }],
        ],
      },
    ],
  },
}

/** What some courses cost, by their number. */
const prices: Record<number, PriceInfo> = {
  5: forCoins(1990, 990),
  26: forMoney(2900),
  37: forCoins(3900, 1900),
  41: forCardMembers,
  49: forCoins(1500),
  54: forCoins(4900, 2900),
}

/** Courses without a seed of their own are two or three short videos. */
const shortCourse = (index: number): CourseSeed => ({
  chapters: [
    {
      name: '目录',
      sections: (['为什么要学这一课', '三个要点', '练习与小结'] as const)
        .slice(0, 2 + (index % 2))
        .map(name => ['video', name]),
    },
  ],
})

/** The academy opened with most of its courses, three years ago. */
const releasedDaysAgo = (index: number) => [3, 12, 24, 40][courseItems.length - 1 - index] ?? 1100 - index * 5

/** The academy makes most of them, its centres and departments the others. */
const makers = ['org-design', 0, 'org-make', 0, 'org-product', 'org-people', 0, 'org-market', 'org-safety']

/**
 * Item and index have to belong together: index finds the shelf in courseShelves, and index + 1
 * the price, so courseItems must stay in the order of the course numbers.
 */
function courseOf(item: DemoItem, index: number): CourseRecord {
  // chapters and attachments are taken out because they still have to be built; what remains in
  // more can be copied over the defaults as it is.
  const { chapters, attachments = [], ...more } = seeds[item.id] ?? shortCourse(index)
  // Runs on through all chapters, so ids are unique in the course: in course-01 the first chapter
  // has sections 1 to 3 and the second starts at 4.
  let number = 0
  const section = (chapterId: string, [kind, name, own]: SectionSeed): CourseSection => {
    // The undefined gives every kind a file to take out, and taking it out keeps the key from
    // ending up in the section.
    const { file, ...fields } = { file: undefined, ...kinds[kind] }
    const id = `${item.id}-section-${++number}`
    // The order of the spreads matters. fields puts xlsx over the empty fileType of a sheet, and
    // own comes last, so that an exam section points at exam-01 instead of the resource made up
    // here. Only video and audio are required unless own says otherwise.
    return {
      id,
      resourceId: `${item.id}-resource-${number}`,
      attachmentId: file && courseFiles[file].id,
      // The client shows it behind the name, where it tells something of documents alone.
      fileType: file === 'pdf' ? file : undefined,
      chapterId,
      courseId: item.id,
      name,
      required: kind === 'video' || kind === 'audio' ? 1 : 0,
      completedRule: -1,
      ...fields,
      ...own,
    }
  }
  // Sections are numbered as they are built, so the chapters have to be mapped in their order.
  const courseChapters = chapters.map(({ name, learnSequence = 0, sections }, at) => {
    const id = `${item.id}-chapter-${at + 1}`
    return { id, name, learnSequence, courseChapterSections: sections.map(seed => section(id, seed)) }
  })
  // Each section counts as one lesson in courseTime, documents and exams too: the 13 of course-01
  // make 2340 seconds.
  const sections = sectionsOf({ courseChapters })
  // The list repeats after nine courses.
  const maker = makers[index % makers.length]
  // A 0 matches no id and so falls back to the first organization: index 10 comes to place 1,
  // which is 0.
  const organization = organizations.find(({ id }) => id === maker) ?? organizations[0]!
  // A course without a shelf throws here, and one whose category name is not in the tree throws
  // below.
  const { category, topics } = courseShelves[index]!
  // more stands after the defaults and so overrides them, but before the chapters and attachments,
  // which are always the built ones. The score stays between 76 and 97: index 4 gives 76 + 28 %
  // 22, which is 82.
  return {
    id: item.id,
    versionId: `${item.id}-v1`,
    visits: item.visits,
    organizationId: organization.id,
    categoryId: courseCategories.find(({ name }) => name === category)!.id,
    topics,
    name: item.name,
    description: `<p>${item.description}</p><p>每节三分钟，随时可以停下，下次从停下的地方继续。</p>`,
    coverPath: item.coverPath,
    avgScore: 76 + ((index * 7) % 22),
    lecturer: lecturers[index % lecturers.length]!.lecturerName,
    releaseOrg: { name: organization.name },
    shelveTime: daysBefore(Date.now(), releasedDaysAgo(index)),
    addType: 1,
    learnSequence: 0,
    credit: 1 + (index % 3),
    courseHour: 1,
    courseTime: sections.length * lessonSeconds,
    source: 1,
    businessType: 1,
    price: prices[index + 1],
    ...more,
    courseChapters,
    courseAttachments: attachments.map(([file, name]): CourseAttachment => ({
      attachmentId: courseFiles[file].id,
      attachmentType: attachmentType(courseFiles[file]),
      name,
      courseId: item.id,
    })),
  }
}

export const courses: CourseRecord[] = courseItems.map(courseOf)

/** A course that has not been released opens by its id alone: no list has it. */
export class CourseTable extends Table<CourseRecord> {
  constructor() {
    // The fields of newCourse replace those of the first item; index 0 lends it that course's
    // shelf, lecturer and maker.
    const waiting = courseOf({ ...courseItems[0]!, ...newCourse }, 0)
    // courseOf sets a release time on everything it builds, so it is cleared here; all() goes by
    // that.
    super('course', [...courses, { ...waiting, shelveTime: undefined }])
  }
  override all() {
    return super.all().filter(({ shelveTime }) => shelveTime)
  }
  sections() {
    // Goes through super.all(), not its own all(), so that the sections of the unreleased course
    // are included.
    return super.all().flatMap(sectionsOf)
  }
}
