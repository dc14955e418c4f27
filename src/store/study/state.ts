import type {
  CourseAttachment,
  CourseChapter,
  CourseDetail,
  CourseSection,
  SectionProgress,
  CategoryRecord,
  CompanyName,
  CourseTopic,
} from '@/api/courseStudy'
import type { PriceInfo } from '@/api/payments'
import type { SuperviseConfig } from '@/api/supervise'
import type {
  StudyRow,
  SubjectChapter,
  SubjectDetail,
  SubjectRank,
  SubjectRow,
  TopicType,
} from '@/api/subject'
import { learningPackageState } from './learningPackage'

/** What the caller knows about the course that it opens. */
export interface CourseSource {
  courseId: string
  /**
   * 5 from a class, 6 from a subject: the member counts as registered. 8: the price has to be loaded although there is a
   * `sourceId`.
   */
  type?: number | string
  isRequired?: number | string
  /** The id of the class or subject. */
  sourceId?: string
  homeConfigId?: string
  isSupervise?: boolean
  /** A trial before the subject is paid for: the member is not registered, and nothing is counted. */
  isTrial?: boolean
}

/** The studied parts on the progress bar, as [start, length]. */
export interface LearnedBar {
  intervals: [start: number, length: number][]
  totalTime: number
}

/** The open course: the server's record in the format of the pages. */
export interface CourseInfo extends Omit<
  CourseDetail,
  'courseChapters' | 'courseAttachments' | 'coverPath' | 'releaseOrg' | 'shelveTime' | 'businessType'
> {
  cover?: string
  releaseOrg: string
  /** The publication date as text. */
  releaseTime: string
  sourceType?: number
  isRegisterCourse: boolean
}

/** The open subject: the server's record with its chapters. */
export interface SubjectInfo extends SubjectDetail {
  cover?: string
  subjectChapters?: SubjectChapter[]
  /** The number of sections. */
  chapterTotal?: number
}

export interface ScormItem {
  parentId: string
  id: string
  title: string
  url: string
  /** The package's attachment id. */
  scormId: string
  page: 'scorm_api.jsp' | 'url_api.jsp'
  children?: ScormItem[]
}

/** The package that the page for web addresses will open. */
export interface ScormPackage {
  items: ScormItem[]
  courseId: string
  sectionId: string
  path: string
  configId?: string
  cloudConfigId?: string
  source?: number
  isCloud?: number
}

export interface TrialWatch {
  /** Whether the section may be watched before paying; this is not counted. */
  isCanPreview: boolean
  sectionId: string
  businessId: string
}

/** The state of the open course, reset when another one is opened. */
export const openCourse = () => ({
  courseInfo: {} as Partial<CourseInfo>,
  /** Where it was opened from; needed to register the member. */
  courseSource: { courseId: '' } as CourseSource,
  /** `tipStatus` 1 means that the member may study. */
  priceInfo: { tipStatus: 1 } as PriceInfo,
  courseChapters: [] as CourseChapter[],
  courseAttachments: [] as CourseAttachment[],
  /** All sections' resource ids, joined by commas. */
  resourceIds: '',
  activeChapter: '',
  /** The resource id of the open section. */
  activeSection: '',
  activeSectionData: {} as Partial<CourseSection>,
  /** The section with the running study log. */
  currentSection: '',
  courseTopics: [] as CourseTopic[],
  courseProgress: [] as SectionProgress[],
  trialWatchInfo: { isCanPreview: false, sectionId: '', businessId: '' } as TrialWatch,
  /** The seconds of a section that were played: a 1 at each one's index. */
  canvasArray: { sectionId: '', seconds: [] as number[] },
  learnedBar: { intervals: [], totalTime: 0 } as LearnedBar,
  videoSwitchFlag: 'video' as 'video' | 'audio',
})

export const studyState = () => ({
  ...openCourse(),
  ...learningPackageState(),
  /** Study log ids by section. They stay after the visit, for late commits. */
  logIds: {} as Record<string, string>,
  /** The start of offline study. Sent with the next study log, once. */
  localCreateTime: 0,
  /** The section to open next, instead of the requested one. Used once. */
  coursePosId: '',
  collectId: '',
  scormList: [] as ScormPackage | [],

  /** Whether videos are played as HLS streams. */
  alivideoflag: true,
  curVideoType: true,
  curMp3Type: true,
  curMp3Url: '',
  videoPlayerFlag: false,
  videoAndAudioSwitch: true,
  attachmentsPausePLay: false,
  /** Whether a native page that the course has opened is on top. */
  useNativeOpenFlag: false,
  allowIosLandscapePlay: '0',
  showDownloadBtnConfig: false,
  subjectSuperviseConfig: {} as SuperviseConfig,
  /** A document as base64 text, if the viewer gets no address. */
  pdfbase64Str: '',

  subjectInfo: {} as Partial<SubjectInfo>,
  topicTypes: [] as TopicType[],
  topicList: [] as CourseTopic[],
  subject: {
    /** The rows of the current list. */
    subjectList: [] as SubjectRow[],
    rankList: [] as SubjectRank[],
    /** Incremented each time a subject is loaded. */
    opening: 0,
  },

  course: {
    /** The rows of the current list. */
    courseList: [] as StudyRow[],
    companyNameList: [] as CompanyName[],
    categoryFirst: [] as CategoryRecord[],
    /** The children of the selected top-level category. */
    categoryChildren: [] as CategoryRecord[],
    categoryLast: [] as CategoryRecord[],
    /** The number of category levels. */
    hierarchy: 0,
    /** Whether the member is registered for the open course, or counts as such. */
    isRegisterCourse: false,
    /** Whether the progress was loaded into the sections. */
    isProgressKnown: false,
    /** The last studied resource. The catalogue opens it when this changes. */
    currentResourceId: '',
    clickAttachmentFlag: false,
    cacheCourseVideoType: '' as string | number,
    isLocalVideoPlayerLoading: false,
    /** The entrance for study records; empty if it is not counted. */
    entrance: '' as number | string,
    /** Whether the company limits study to one device or to a number of members: the server then needs a socket. */
    isSocketNeeded: false,
    /** A new id for each visit of the course page. */
    uuid: '',
  },
  studyTips: {
    /** Messages about study time that were shown: 1, or the time for daily ones. */
    tipsMessage: {} as Record<string, number>,
  },
})

export type StudyState = ReturnType<typeof studyState>
