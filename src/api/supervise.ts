import type { PlainChapter } from './subject'
import type { SectionProgress } from './courseStudy'
import type { UploadedFile } from './records'
import { service, type Path } from './service'

/** Supervised study: a service of its own that checks who studies, and keeps its own progress. */
export const superviseAPI = service({
  superviseConfig: 'supervise-adapter/subject/config' as Path<SuperviseReply<SuperviseConfig>>,
  superviseRegisterProgress: 'supervise-adapter/section/register' as Path<never, SuperviseReply<StudyLog>>,
  superviseVideoOnHook: 'supervise-adapter/section/checks' as Path<never, SectionChecks>,
  superviseStudyHour: 'supervise-adapter/section/study-hour' as Path<
    never,
    SuperviseReply<SupervisedProgress>
  >,
  superviseEndStudy: 'supervise-adapter/section/end' as Path<never, SuperviseReply>,
  superviseGetVerificationCode: 'supervise-adapter/check/code' as Path<never, CheckReply>,
  superviseCommitVerificationCode: 'supervise-adapter/check/code-commit' as Path<never, CheckReply>,
  superviseGetFaceCompareConfig: 'supervise-adapter/check/face' as Path<never, CheckReply>,
  superviseCommitFaceCompare: 'supervise-adapter/check/face-commit' as Path<never, CheckReply>,
  superviseSubmitRecordVideoUrl: 'supervise-adapter/check/recording' as Path<never, CheckReply>,
  superviseChapterProgress: 'supervise-adapter/subject/chapter-progress' as Path<PlainChapter[]>,
  superviseCourseProgress: 'supervise-adapter/course-progress' as Path<SectionProgress[]>,
  uploadFile: 'supervise-adapter/file/upload-file' as Path<never, UploadedFile[]>,
})

export type SupervisedProgress = Pick<
  SectionProgress,
  'resourceId' | 'finishStatus' | 'lessonLocation' | 'studyTotalTime' | 'timeLimit'
>

/** How a subject is supervised, and the section that is being studied. */
export interface SuperviseConfig {
  /** Checks while a video plays: 1 by code, 2 by face. */
  videoOnHook?: number
  /** 1: a face check before anything else. */
  videoStartFace?: number
  /** 1: one recording for each section. */
  videoPlayRecord?: number
  /** How the list of a section's checks is read. */
  triggerType?: 0 | 1 | 2
  /** With `triggerType` 0, the number of checks in a section. */
  triggerValue?: number
  /** Seconds that a recording lasts at least. */
  recordVideoTime?: number
  studyHourLimit?: number
  subjectId?: string
  /** 4 on an iPhone, 3 elsewhere. */
  deviceType?: 3 | 4
  sectionProgressId?: string
  courseId?: string
  chapterId?: string
  sectionId?: string
  logId?: string
}

/** When a section's checks fall due, and which were passed. */
export interface SectionChecks {
  /** Seconds of the video. */
  config?: number[]
  codeTimes?: number
  faceTimes?: number
  hasFaceRecord?: boolean
  /** Second at which the recording is asked for. */
  videoStartPoint?: number
}

/** The service answers refusals with a word of its own. "0" is a success. */
export interface SuperviseReply<T = unknown> {
  returnCode: string
  returnMsg?: string
  data?: T
  returnData?: T
}

/** The study of a section that has begun. */
export interface StudyLog {
  /** That of the section's progress. */
  id: string
  logId: string
}

/** What the service wants back with the answer, and the code to type. */
export interface CheckQuestion {
  bizCode: string
  verificationCode?: string
}
/** To a question asked for, or to its answer: then with what has been passed so far. */
export interface CheckReply
  extends SuperviseReply<CheckQuestion>, Pick<SectionChecks, 'codeTimes' | 'faceTimes' | 'hasFaceRecord'> {}
