import type { FaceStatistics } from './exam'
import type { PracticeItem, PracticePaper, SavedPractice } from './practice'
import type { Page } from './records'
import { service, type Ours, type Path } from './service'
import type { AssessmentRow, SurveyAccess, SurveyPaper, SurveyRowItem } from './surveys'

/** Exams, surveys, practice and the activity centre. */
export const activityAPI = {
  /** Pictures of the member's face during an exam. */
  face: service({
    collect: 'exam/face/front/collect' as Path<never, FaceComparison>,
    pauseExam: 'exam/face/front/pause-exam' as Path<never, void>,
    /** A member's first photo, with which later ones are compared. */
    register: 'exam/face/front/register' as Path<never, { error_code?: number }>,
  }),
  /** Surveys and assessments. */
  res: service({
    access: 'exam/research/front/access' as Path<SurveyAccess>,
    list: 'exam/research/front/page' as Path<SurveyRowItem[]>,
    assessments: 'exam/research/front/class-assessments' as Path<AssessmentRow[]>,
    researchDetail: 'exam/research/front/detail' as Path<AskedSurvey>,
    detail: 'exam/research-record/front/detail' as Path<AskedSurvey>,
    submit: 'exam/research-record/front/submit' as Path<never, SurveyAnswered>,
    /** An assessment of several lecturers at once. */
    batchSubmit: 'exam/research-record/front/batch-submit' as Path<never, SurveyAnswered>,
  }),
  /** Surveys of training classes. */
  tran: service({
    researchDetail: 'exam/class-research/front/detail' as Path<AskedSurvey>,
    researchView: 'exam/class-research/front/view' as Path<AskedSurvey>,
    researchSubmit: 'exam/class-research/front/submit' as Path<never, SurveyAnswered>,
  }),
  practice: service({
    list: 'exam/practice/front/page' as Path<Page<PracticeItem>>,
    wrongList: 'exam/practice/front/wrong-page' as Path<Page<PracticeItem>>,
    enter: 'exam/practice/front/enter' as Path<PracticePaper>,
    errorEnter: 'exam/practice/front/error-enter' as Path<PracticePaper>,
    submit: 'exam/practice/front/submit' as Path<never, void>,
    submitError: 'exam/practice/front/error-submit' as Path<never, void>,
    practiceSubmitAnswer: 'exam/practice/front/save' as Path<never, { success: boolean }>,
    practiceDetail: 'exam/practice/front/detail/:id' as Path<Partial<SavedPractice>>,
  }),
  /** What is under way, coming up and over, by kind. */
  centre: service({
    banners: 'exam/activity/front/banners' as Path<ActivityBanner[]>,
    lives: 'exam/activity/front/lives' as Path<Page<ActivityRow>>,
    classes: 'exam/activity/front/classes' as Path<Page<ActivityRow>>,
    exams: 'exam/activity/front/exams' as Path<Page<ActivityRow>>,
    surveys: 'exam/activity/front/surveys' as Path<Page<ActivityRow>>,
    outside: 'exam/activity/front/outside' as Path<Page<ActivityRow>>,
    outsideByIds: 'exam/activity/front/outside-by-ids' as Path<ActivityRow[]>,
    classList: 'exam/activity/front/class-page' as Path<ClassRow[]>,
    courseClassList: 'exam/activity/front/course-class-page' as Path<ClassRow[]>,
  }),
}

/** 0 and 7 live, 1 training class, 2 exam, 3 survey, 4 on another platform. */
export type ActivityType = 0 | 1 | 2 | 3 | 4 | 7

/** An activity as its kind's service lists it. */
export interface ActivityRow extends Ours<{ coverPath: string }> {
  id: string
  name: string
  startTime: number
  endTime: number
  /** Classes: 1 cannot be opened from here. */
  trainType?: number
  /** Outside activities: where they lie. */
  url?: string
}

export interface ActivityBanner {
  id: string
  /** What it opens: see `activityBannerItems`. */
  type: number
  targetId: string
  picturePath: string
  url?: string
}

/** A training class as its lists show it. */
export interface ClassRow {
  id: string
  className: string
  coverPath?: string
  status?: number
  startTime: number
  endTime: number
  trainType?: number
  finishStatus?: number
  classInfo?: { startTime: number }
  /** 0 for members only, 1 paid, 2 free. */
  label?: number
  payType?: number
  coin?: number
  discountCoin?: number
  cardName?: string
}

/** A survey as its page asks for it. */
export interface AskedSurvey {
  researchQuestionary: SurveyPaper
}
/** The records that took the answers. */
export type SurveyAnswered = { researchRecordId: string }[]

/** What comparing a face with the member's stored picture gave. */
export interface FaceComparison {
  companySupport?: boolean | number
  /** 1: the same person. */
  result?: number
  examFaceStatistics?: FaceStatistics
}
