import type { CollectionRow } from './profile'
import type { CloudFileDescription } from './system'
import type { StudyRow } from './subject'
import type { Page } from './records'
import { service, type Ours, type Path } from './service'

/** Courses, their study logs and progress. A key without a trailing "=" takes "/" and an id behind it where it needs one. */
export const courseAPI = service({
  courseDetailUrl: 'course-study/course-front/course-info/:id' as Path<CourseDetail>,
  coursePreviewlUrl: 'course-study/default/course-front/course-info/:id' as Path<CourseDetail>,
  courseTopicUrl: 'course-study/businessTopic/:id' as Path<{ topicId: string }[]>,
  relatedCourses: 'course-study/course-front/related' as Path<{
    items: RelatedCourse[]
    currentPage: number
  }>,
  /** The member's favourites, or with an item's id the one that keeps it. */
  systemCollectUrl: 'system/collect' as Path<Page<CollectionRow> | { id: string } | null, { id: string }>,
  favourite: 'system/collect/:id' as Path<never, void>,
  submitScoreUrl: 'course-study/score' as Path<never, { avgScore: number }>,
  courseList: 'course-study/course-info/front/page' as Path<Page<StudyRow>>,
  courseListPreview: 'course-study/default/course-info/front/page' as Path<Page<StudyRow>>,
  /** The companies whose courses the member may browse, each with its own categories. */
  categoryCompanies: 'course-study/course-category/front/companies' as Path<{
    companies: CompanyName[]
    hierarchy: number
  }>,
  categoryFirst: 'course-study/course-category/front/first' as Path<CategoryRecord[]>,
  categoryChildren: 'course-study/course-category/front/children' as Path<CategoryRecord[]>,

  personalList: 'course-study/course-study-progress/personCourse-list' as Path<Page<PersonalCourse>>,
  listProgress: 'course-study/course-study-progress/finish-status' as Path<
    { courseId: string; finishStatus: FinishStatus }[]
  >,
  versionProgress: 'course-study/course-study-progress/finished-by-versions' as Path<FinishedParts[]>,
  subjectProgress: 'course-study/course-study-progress/finished-by-subjects' as Path<FinishedParts[]>,
  registerDetails: 'course-study/course-study-progress/register-details' as Path<
    { courseId: string; type?: number }[]
  >,

  registerStudyUrl: 'course-study/course-front/register-study' as Path<never, void>,
  courseProgressUrl: 'course-study/course-front/chapter-progress' as Path<never, SectionProgress[]>,
  startProgressUrl: 'course-study/course-front/start-progress/:id' as Path<{ id: string }>,
  videoProgressUrl: 'course-study/course-front/video-progress' as Path<never, ProgressCommitResult>,
  docProgressUrl: 'course-study/course-front/doc-progress' as Path<never, ProgressCommitResult>,
  updateProgressUrl: 'course-study/new/course-front/update-progress' as Path<never, ProgressCommitResult>,
  updateClientProgress: 'course-study/course-front/client-progress' as Path<
    never,
    { finishStatus?: FinishStatus }
  >,
  offlineStudyTime: 'course-study/course-front/offline-study-time' as Path<never, void>,
  offlineStudyTimeNew: 'course-study/new/course-front/offline-study-time' as Path<never, void>,
  offlineCount: 'course-study/course-front/offline-count' as Path<never, void>,

  basicExamByIds: 'exam/exam/front/find-by-ids' as Path<SectionExamInfo[]>,
  courseHasFinished: 'course-study/subject/front/has-finished' as Path<{ success: boolean }>,
  checkCourseJump: 'course-study/subject/front/next-course' as Path<NextCourse>,

  getFileInfoWithCloud: 'course-study/course-front/file-info/:id' as Path<FileRecord>,
  getMp4Files: 'course-study/course-front/video-files/:id' as Path<VideoSource[]>,
  getM3u8FileInfo: 'course-study/course-front/m3u8-files/:id' as Path<FileRecord>,
  getVideoUrlNew: 'course-study/file-cloud/video-files' as Path<VideoSource[]>,
  getStudyVideoList: 'course-study/course-front/video-list' as Path<
    { id: string; courseChapterSections: Clip[] }[]
  >,
  previewLimit: 'course-study/file/preview-limit/index.m3u8' as Path<Blob>,
  previewLimitCloud: 'course-study/file-cloud/preview-limit/index.m3u8' as Path<Blob>,
  getScormTree: 'course-study/scorm/tree/:id' as Path<ScormNode[]>,
  getCourseWare: 'course-study/courseware/:id' as Path<{ viewUrl: string }>,
  getCourseScorm: 'course-study/scorm/visit' as Path<{ id: string }>,
  isCloudFile: 'course-study/file-cloud/is-cloud-file' as Path<boolean>,
  appDownloaNew: 'course-study/file-cloud/app-download' as Path<CloudFileDescription>,
  createCloudFileM3u8Token: 'course-study/file-cloud/trial-m3u8-token',
  cloudFileM3u8Url: 'course-study/file-cloud/trial-index.m3u8' as Path<Blob>,
})

/** A course on the site's share pages; the query follows. */
export const shareCourseDetailUrl = '/#/courseDetail?'

/** What a section is. 18 only appears in lists: a web page on the resource platform's cloud. */
export const sectionTypes = {
  pdf: 1,
  image: 2,
  url: 3,
  scorm: 4,
  mp3: 5,
  mp4: 6,
  epub: 7,
  task: 8,
  exam: 9,
  other: 10,
  survey: 12,
  assessment: 13,
  kj: 15,
  videoLike: 16,
  cloudUrl: 18,
} as const

/** 0 not started, 1 in progress, 2 and 4 finished; exams and tasks also know 5 and 6. */
export type FinishStatus = 0 | 1 | 2 | 4 | 5 | 6

/** What the member reached in a section, as every progress reply tells it. */
export interface SectionProgress {
  resourceId: string
  finishStatus?: FinishStatus
  /** Seconds of a media section, the page of a document. */
  lessonLocation?: number | string
  /** Learned intervals as JSON text: [[start, length], ...] */
  completedLocation?: string
  /** What the section itself asks for; -1 leaves it to the company's rule. */
  completedRule?: number
  completedRate?: number
  studyTotalTime?: number
  /** Supervised study only. */
  timeLimit?: number
}

/** An exam as courses and subjects ask for it. */
export interface SectionExamInfo {
  id: string
  coverIdPath?: string
  examNotes?: string
  /** -1: marks are hidden. */
  showAnswerRule?: number
  allowExamTimes?: number
  isOverByPassExam?: boolean
  examRegist?: { topScore?: number; examTimes?: number; passStatus?: number }
}

/** What exam sections show beside their state. */
export interface SectionExam {
  /** The best mark, times 100. */
  topScore?: number
  /** -1: marks are hidden. */
  showAnswerRule?: number
  passStatus?: number
  examedTimes?: number
}

/** A section as its course has it. */
export interface PlainSection extends Ours<{
  /** A document that goes with a sound. */
  subFileId: string
  subFileName: string
}> {
  id: string
  resourceId: string
  attachmentId?: string
  chapterId: string
  courseId: string
  name: string
  /** The file's extension. */
  fileType?: string
  sectionType: number
  /** 2: lies on the resource platform's cloud. */
  isCloud?: number
  /** 1: counts for the order rules. */
  required?: number
  /** Address of a web page; may hold "{token}". */
  url?: string
  /** Seconds of a media section. */
  totalTime?: number
  /** May be watched before the course is paid for. */
  isTrialWatch?: number | boolean
  /** The section's own word on changing the speed: 1 allows it, 2 forbids it. */
  aloneSpeed?: number | string
}

/** With where the member stands in it, which other replies tell. */
export interface CourseSection
  extends PlainSection, Partial<Omit<SectionProgress, 'resourceId'>>, SectionExam {}

export interface CourseChapter<Section extends PlainSection = CourseSection> {
  id: string
  name: string
  /** 1: the sections are studied in order. */
  learnSequence?: number
  courseChapterSections: Section[]
}

export interface CourseAttachment {
  attachmentId: string
  attachmentType?: string
  name: string
  isCloud?: number
  courseId: string
}

export interface CourseDetail {
  id: string
  name: string
  description?: string
  /** 0 to 100. */
  avgScore?: number
  coverPath?: string
  lecturer?: string
  releaseOrg?: { name: string }
  shelveTime?: number
  /** 2: the course shows its chapters. */
  addType?: number
  /** 1: the chapters are studied in order. */
  learnSequence?: number
  credit?: number
  courseHour?: number
  courseTime?: number
  /** 10: a course of the resource platform. */
  source?: number
  businessType?: number
  sourceDetail?: string
  /** `id` is there once the member is registered. */
  studyProgress?: { id?: string; currentResourceId?: string }
  /** 1: for computers only. */
  publishClient?: number
  resourceDisplay?: number
  courseChapters: CourseChapter<PlainSection>[]
  courseAttachments?: CourseAttachment[]
}

/** Where a commit comes from: 1 a browser, 2 the Android shell, 3 the iOS shell. */
export type AccessWay = 1 | 2 | 3

interface ProgressBody {
  encrypt: true
  logId?: string
  accessWay: AccessWay
  /** The last commit of a stretch of study. */
  flush?: true
  /** Learned intervals decide; selects the address too. */
  useNewRule?: true
  /** The store adds these two for visits that came from a counted place. */
  entrance?: number
  singleMark?: string
}

export interface VideoProgressBody extends ProgressBody {
  /** Whole seconds counted since the log began. */
  studyTime?: number
  lessonLocation?: number
  resourceTotalTime?: number
  organizationId?: string
  completedLocation?: string
  isSupervise?: boolean
}

export interface DocProgressBody extends ProgressBody {
  lessonLocation?: number
  /** Only study that was done without network says how long it took. */
  studyTime?: number
  isCloud?: number
}

export interface ProgressCommitResult extends SectionProgress {
  courseId: string
  /** The log to name from now on. */
  studyTempLogId?: string
  /** Time beyond a limit no longer counts: 1 and 3 of this item, 2 and 4 of this day. */
  courseTimeOverflowType?: number
}

/** One definition of a video. `def` 0 is the plain one, 4 its sound alone. */
export interface VideoSource {
  id: string
  def: number
  name?: string
  path: string
  m3u8Path?: string
  size?: number
}

export interface FileRecord extends Ours<{ id: string }> {
  filename?: string
  path: string
  extention?: string
  /** The PDF that an office file was turned into. */
  translateId?: string
  /** 1: packaged pages are ready to be shown. */
  translateFlag?: number
  configId?: string
  size?: number
  contentType?: string
  cloudConfigId?: string
  source?: number
  isCloud?: number
}

export interface ScormNode {
  parentId: string
  id: string
  title: string
  href: string
  attachmentId: string
  scormtype: string
}

export interface NextCourse {
  resourceId?: string
  [field: string]: unknown
}

/** Study without network, as the device keeps it until it is sent. */
export interface OfflineStudyRow {
  /** The section. */
  id: string
  courseId: string
  resourceId: string
  userId: string
  lessonLocation: number
  resourceTotalTime: number
  studyTime: number
  /** When it began, in ms. */
  createTime: number
  completedLocation?: string
}

export interface CategoryRecord {
  id: string | number
  parentId?: string | number
  name?: string
  children?: CategoryRecord[]
}

/** A company whose courses the member may browse. The id "other" stands for all further ones. */
export interface CompanyName {
  id: string
  name: string
  shortName?: string
}

export interface CourseTopic {
  id: string
  name: string
  /** 0: made by a member, for this use only. */
  group?: number
}

export interface RelatedCourse {
  id: string
  name: string
  coverPath?: string
}

export interface ProgressRecord {
  courseId: string
  finishStatus?: number
  subjectType?: number
  subjectUrl?: string
}

export interface PersonalCourse {
  courseId: string
  courseVersionId?: string
  courseInfo: {
    /** 0 a course, 2 a subject. */
    businessType: number
    name: string
  } & Ours<{ coverPath: string; subjectType: number; url: string }>
  /** Added by `getStudyListApi`. */
  process?: { finishNum: number; allNumber: number }
  registerDetail?: { courseId: string; type?: number }
}

export type Clip = Pick<CourseSection, 'sectionType' | 'resourceId' | 'isCloud'>

/** How many parts of an item are finished. Older records name the total `allNum`. */
export interface FinishedParts {
  id?: string
  versionId?: string
  finishNum: number
  allNumber?: number
  allNum?: number
}
