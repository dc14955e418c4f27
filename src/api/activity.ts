import { service } from './service'

/** Exams, surveys, practice and the activity centre. */
export const activityAPI = {
  /** Pictures of the member's face during an exam. */
  face: service({
    collect: 'exam/face/front/collect',
    pauseExam: 'exam/face/front/pause-exam',
    /** A member's first photo, with which later ones are compared. */
    register: 'exam/face/front/register',
  }),
  /** Surveys and assessments. */
  res: service({
    access: 'exam/research/front/access',
    list: 'exam/research/front/page',
    assessments: 'exam/research/front/class-assessments',
    researchDetail: 'exam/research/front/detail',
    detail: 'exam/research-record/front/detail',
    submit: 'exam/research-record/front/submit',
    /** An assessment of several lecturers at once. */
    batchSubmit: 'exam/research-record/front/batch-submit',
  }),
  /** Surveys of training classes. */
  tran: service({
    researchDetail: 'exam/class-research/front/detail',
    researchView: 'exam/class-research/front/view',
    researchSubmit: 'exam/class-research/front/submit',
  }),
  practice: service({
    list: 'exam/practice/front/page',
    wrongList: 'exam/practice/front/wrong-page',
    enter: 'exam/practice/front/enter',
    errorEnter: 'exam/practice/front/error-enter',
    submit: 'exam/practice/front/submit',
    submitError: 'exam/practice/front/error-submit',
    practiceSubmitAnswer: 'exam/practice/front/save',
    practiceDetail: 'exam/practice/front/detail',
  }),
  /** What is under way, coming up and over, by kind. */
  centre: service({
    banners: 'exam/activity/front/banners',
    lives: 'exam/activity/front/lives',
    classes: 'exam/activity/front/classes',
    exams: 'exam/activity/front/exams',
    surveys: 'exam/activity/front/surveys',
    outside: 'exam/activity/front/outside',
    outsideByIds: 'exam/activity/front/outside-by-ids',
    classList: 'exam/activity/front/class-page',
    courseClassList: 'exam/activity/front/course-class-page',
  }),
}

/** 0 and 7 live, 1 training class, 2 exam, 3 survey, 4 on another platform. */
export type ActivityType = 0 | 1 | 2 | 3 | 4 | 7

/** An activity as its kind's service lists it. */
export interface ActivityRow {
  id: string
  name: string
  coverPath?: string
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
