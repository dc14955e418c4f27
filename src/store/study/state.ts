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

/** How a course is opened: what its caller knows. */
export interface CourseSource {
  courseId: string
  /** 5 from a class, 6 from a subject: the member counts as registered. 8: the price is asked although there is a source. */
  type?: number | string
  isRequired?: number | string
  /** The class or subject. */
  sourceId?: string
  homeConfigId?: string
  isSupervise?: boolean
  /** Tried before its subject is paid for: nothing registers, and nothing counts. */
  isTrial?: boolean
}

/** The learned stretches that the study bar shows, as [start, length] of the whole. */
export interface LearnedBar {
  intervals: [start: number, length: number][]
  totalTime: number
}

/** The stored course: the server's record as the pages read it. */
export interface CourseInfo extends Omit<
  CourseDetail,
  'courseChapters' | 'courseAttachments' | 'coverPath' | 'releaseOrg' | 'shelveTime' | 'businessType'
> {
  cover?: string
  releaseOrg: string
  /** The day of publishing, readable. */
  releaseTime: string
  sourceType?: number
  isRegisterCourse: boolean
}

/** The stored subject: the server's record, and what loading its chapters adds. */
export interface SubjectInfo extends SubjectDetail {
  cover?: string
  subjectChapters?: SubjectChapter[]
  /** How many sections its chapters have. */
  chapterTotal?: number
}

export interface ScormItem {
  parentId: string
  id: string
  title: string
  url: string
  /** The package's attachment. */
  scormId: string
  page: 'scorm_api.jsp' | 'url_api.jsp'
  children?: ScormItem[]
}

/** The package that the page for web addresses is about to open. */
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
  /** Watching before paying: nothing counts. */
  isCanPreview: boolean
  sectionId: string
  businessId: string
}

/** What belongs to the open course. Opening another one starts from here. */
export const openCourse = () => ({
  courseInfo: {} as Partial<CourseInfo>,
  /** Where it was opened from; registering the member tells it. */
  courseSource: { courseId: '' } as CourseSource,
  /** `tipStatus` 1: the member may study. */
  priceInfo: { tipStatus: 1 } as PriceInfo,
  courseChapters: [] as CourseChapter[],
  courseAttachments: [] as CourseAttachment[],
  /** All sections' resource ids, joined by commas. */
  resourceIds: '',
  activeChapter: '',
  /** The resource id of the section shown. */
  activeSection: '',
  activeSectionData: {} as Partial<CourseSection>,
  /** The section whose study log is running. */
  currentSection: '',
  courseTopics: [] as CourseTopic[],
  courseProgress: [] as SectionProgress[],
  trialWatchInfo: { isCanPreview: false, sectionId: '', businessId: '' } as TrialWatch,
  /** Seconds of a section that the member really played: 1 at the second's own index. */
  canvasArray: { sectionId: '', seconds: [] as number[] },
  learnedBar: { intervals: [], totalTime: 0 } as LearnedBar,
  videoSwitchFlag: 'video' as 'video' | 'audio',
})

export const studyState = () => ({
  ...openCourse(),
  ...learningPackageState(),
  /** Study log ids by section. They outlive a visit, so that a late commit finds its log. */
  logIds: {} as Record<string, string>,
  /** When study without network began; goes with the next study log, once. */
  localCreateTime: 0,
  /** A section to open instead of the next one asked for, once. */
  coursePosId: '',
  collectId: '',
  scormList: [] as ScormPackage | [],

  /** Videos play from their HLS address. */
  alivideoflag: true,
  curVideoType: true,
  curMp3Type: true,
  curMp3Url: '',
  videoPlayerFlag: false,
  videoAndAudioSwitch: true,
  attachmentsPausePLay: false,
  /** A native page that the course opened lies on top. */
  useNativeOpenFlag: false,
  allowIosLandscapePlay: '0',
  showDownloadBtnConfig: false,
  subjectSuperviseConfig: {} as SuperviseConfig,
  /** A whole document as base64 text, for the viewer when it gets no address. */
  pdfbase64Str: '',

  subjectInfo: {} as Partial<SubjectInfo>,
  topicTypes: [] as TopicType[],
  topicList: [] as CourseTopic[],
  subject: {
    /** The rows of the list that is shown. */
    subjectList: [] as SubjectRow[],
    rankList: [] as SubjectRank[],
    /** Rises with each subject that is loaded anew. */
    opening: 0,
  },

  course: {
    /** The rows of the list that is shown. */
    courseList: [] as StudyRow[],
    companyNameList: [] as CompanyName[],
    categoryFirst: [] as CategoryRecord[],
    /** What lies below the chosen category of the first level. */
    categoryChildren: [] as CategoryRecord[],
    categoryLast: [] as CategoryRecord[],
    /** How many levels the categories have. */
    hierarchy: 0,
    /** The member counts as registered for the open course. */
    isRegisterCourse: false,
    /** How far the member is has been asked for, and the sections say it. */
    isProgressKnown: false,
    /** The resource studied last; the catalogue opens it when this changes. */
    currentResourceId: '',
    clickAttachmentFlag: false,
    cacheCourseVideoType: '' as string | number,
    isLocalVideoPlayerLoading: false,
    /** How the member came to the course, as study records count it; empty when it is not counted. */
    entrance: '' as number | string,
    /** The company limits study to one device or to so many members: the server has to reach this one. */
    isSocketNeeded: false,
    /** One id for each visit of the course page. */
    uuid: '',
  },
  studyTips: {
    /** Tips on study time that were shown: 1, or the time at which a daily one was. */
    tipsMessage: {} as Record<string, number>,
  },
})

export type StudyState = ReturnType<typeof studyState>
