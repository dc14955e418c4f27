import type { Page } from './records'
import type { FinishStatus, SectionExamInfo } from './courseStudy'
import type { TaughtLive } from './lecturer'
import { service, type Ours, type Path } from './service'

/** Subjects: programmes of courses and other activities. */
export const subjectAPI = service({
  subjectListUrl: 'course-study/subject/front' as Path<Page<SubjectRow>>,
  subjectListUrlPreview: 'course-study/default/front' as Path<Page<SubjectRow>>,
  subjectHot: 'system/topic/hot',
  subjectRank: 'course-study/course-study-progress/list',
  subjectRankMore: 'course-study/course-study-progress/page-list' as Path<Page<SubjectRank>>,
  newSubjectRegisterUrl: 'course-study/course-front/subject-register' as Path<never, { result?: string }>,
  subjectInfo: 'course-study/course-front/subject-info/:id' as Path<SubjectDetail>,
  subjectInfoPreview: 'course-study/default/course-info/:id' as Path<SubjectDetail>,
  subjectDetailUrl: 'course-study/subject/chapter-progress' as Path<PlainChapter[]>,
  subjectInfoGame: 'course-study/course-front/subject-info-game' as Path<SubjectDetail>,
  faceProgress: 'course-study/course-front/chapter-face-progress',
  subjectDetailRelated: 'course-study/course-info/related',
  subCourse: 'course-study/course-info/front/find-by-ids' as Path<never, CourseFacts[]>,
  subGensee: 'course-study/gensee/front/find-by-ids' as Path<LiveFacts[]>,
  subResearch: 'exam/research-activity/front/find-by-ids' as Path<SurveyFacts[]>,
  subJob: 'course-study/study-task/find-by-ids' as Path<TaskFacts[]>,
  topic: 'system/topic',
  subjectHotList: 'course-study/subject/front-subject-recommend' as Path<SubjectRow[]>,
  subjectHotListPreview: 'course-study/default/front-subject-recommend' as Path<SubjectRow[]>,
  urlstatus: 'course-study/new/course-front/url-progress' as Path<never, void>,
  hasRegister: '/course-study/subject/has-register',
  getSubjectType: '/course-study/subject' as Path<SubjectTypeLookup>,
  registerSubjectUrl: 'course-study/course-front/register-pc' as Path<never, void>,
})

/** Study tasks. */
export const jobAPI = service({
  jobLists: 'training/student/class-info/get-activity-section-business-list',
  jobDetailUrl: 'course-study/course-front/section',
  jobNum: 'course-study/study-task/find-submit-person',
})

/** A subject on the site's share pages; the query follows. */
export const subjectDetailShareUrl = '#/subjectDetail?'

/** 0 ordinary, 1 personalised, 2 a level map, 3 on another platform. */
export type SubjectType = 0 | 1 | 2 | 3

export interface SubjectTypeLookup {
  subjectType: SubjectType
  /** 1: for computers only. */
  publishClient?: number
}

/** What a subject's section is. 14 and 17 are live classes. */
export const subjectSectionTypes = {
  link: 3,
  task: 8,
  exam: 9,
  course: 10,
  faceClass: 11,
  survey: 12,
  assessment: 13,
  live: 14,
  liveOther: 17,
} as const

/** A section as its subject has it. */
export interface PlainSubjectSection {
  id: string
  /** The course, exam, survey, live class, task or class behind the section. */
  resourceId: string
  name: string
  sectionType: number
  /** 1: counts for the order rules. */
  required?: number
  /** Of a link. */
  url?: string
  /** May be tried before the subject is paid for. */
  isTrialWatch?: number | boolean
  progress?: { finishStatus?: FinishStatus | 3 | 7; sectionType?: number }
}

/** With what the service of its kind adds. */
export interface SubjectSection extends PlainSubjectSection {
  coverId?: string
  des?: string
  avgScore?: number
  courseTime?: number
  examTimes?: number
  /** Times 100. */
  topScore?: number
  passStatus?: number
  /** -1: marks are hidden. */
  showAnswerRule?: number
  allowExamTimes?: number
  isOverByPassExam?: boolean
  /** 3: the live class has ended. */
  genseeStatus?: number
}

/** A chapter as its subject has it. */
export interface PlainChapter extends Ours<{ name: string }> {
  /** 1: the sections are studied in order. */
  learnSequence?: number
  courseChapterSections: PlainSubjectSection[]
}
export interface SubjectChapter extends PlainChapter {
  name: string
  courseChapterSections: SubjectSection[]
}

export interface SubjectAttachment {
  attachmentId: string
  /** As sections of courses are numbered. */
  attachmentType: number
  name: string
  isCloud?: number
}

/** A picture of the subject's album. */
export interface SubjectPhoto {
  src: string
  w?: number
  h?: number
  name?: string
  createTime?: number
}

export interface SubjectDetail extends Ours<{
  /** Somebody checks who studies: see `handleSuperviseSubject`. */
  isSupervise: boolean
}> {
  id: string
  name: string
  description?: string
  coverPath?: string
  /** The subject is a link: nothing else of it shows. */
  url?: string
  /** `id` is there once the member is registered. */
  studyProgress?: { id?: string }
  /** 1: the chapters are studied in order. */
  learnSequence?: number
  versionId?: string
  isRegister?: number | boolean
  /** What the member has studied, in seconds. */
  totalTimeSecond?: number
  courseHour?: number
  credit?: number
  /** 0 to 100. */
  avgScore?: number
  /** The member's own rating, once there is one. */
  courseScore?: number
  releaseOrgName?: string
  releaseTime?: number
  courseAttachments?: SubjectAttachment[]
  photos?: SubjectPhoto[]
}

/** A course or subject as lists have it. */
export interface StudyRow extends Ours<{
  /** What has to be paid, times 100; free items have none. */
  discountCoin: number
  coin: number
  /** 3: for card members only. */
  payType: number
}> {
  id: string
  name: string
  coverPath?: string
  courseHour?: number
  credit?: number
  visits?: number
  /** 0 to 100. */
  avgScore?: number
  /** Added by the list that shows it. */
  finishStatus?: FinishStatus
}

export interface SubjectRow extends StudyRow {
  /** HTML. */
  description?: string
  subjectType?: SubjectType
  url?: string
}

/** How far a member is in a subject, beside the others. */
export interface SubjectRank extends Ours<{
  headPortraitPath: string
  organizationName: string
  /** Seconds studied. */
  studyTotalTime: number
}> {
  memberId: string
  fullName: string
}

export interface TopicType {
  id: string
  name: string
}

// What the services of the sections' kinds tell of them.

interface CourseFacts {
  id: string
  coverPath?: string
  avgScore?: number
  description?: string
  courseTime?: number
}
interface SurveyFacts {
  id: string
  coverPath?: string
  questionaryDetail?: string
}
interface LiveFacts extends TaughtLive {
  coverPath?: string
  avgScore?: number
  genseeDesc?: string
  /** 3: it has ended. */
  genseeStatus?: number
}
interface TaskFacts {
  id: string
  coverPath?: string
  description?: string
}

export type SectionFacts = CourseFacts & SurveyFacts & LiveFacts & TaskFacts & SectionExamInfo
