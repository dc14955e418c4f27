import type { Page } from './records'
import { service, type Path } from './service'
import type { LecturerRecord } from './teacherPage'

/** What lecturers see of their teaching: their centre calls these. */
export const lecturerCenterAPI = service({
  lessonRecords: 'bigdata/teacher/teaching/lesson-record' as Path<Page<LessonRecord>>,
  dashboard: 'bigdata/teacher/person-info/v2' as Path<LecturerFigures>,

  // The records behind each figure.
  teachingDetail: 'bigdata/teacher/teaching/detail/v2' as Path<Page<TeachingDetail>>,
  courseNum: 'bigdata/teacher/teaching/course-num' as Path<Page<TeachingDetail>>,
  budgetDetail: 'bigdata/teacher/teaching/budget-detail' as Path<Page<TeachingDetail>>,
  satisfactionDetail: 'bigdata/teacher/satisfaction/detail' as Path<Page<TeachingDetail>>,
  genseeInfo: 'bigdata/teacher/gensee-info' as Path<Page<TeachingDetail>>,
  ftfDetail: 'bigdata/teacher/ftf-detail' as Path<Page<TeachingDetail>>,
  courseDetail: 'bigdata/teacher/course-detail' as Path<Page<LecturerCourseStats>>,

  // What a schedule names by ids.
  classActivitiesByIds: 'training/class-activity/find-by-ids' as Path<ScheduledActivity[]>,
  liveCountsByIds: 'course-study/gensee/history-count-by-ids' as Path<LiveCount[]>,
  vhallCountsByIds: 'live/new/history-count-by-ids' as Path<any, LiveCount[]>,
  vhallLivesByIds: 'live/new/find-by-ids' as Path<TaughtLive[]>,
})

/** 1 a lesson face to face, 2 a live, 3 an online course, 4 a live of the second supplier. */
export type TaughtType = 1 | 2 | 3 | 4
export const isTaughtLive = (type: TaughtType) => type === 2 || type === 4

/** 0 all time, 1 this year, 2 this month. */
export type FigureRange = 0 | 1 | 2

/** Where something that is taught stands: 1 not begun, 2 under way, 3 over. */
export interface LessonRecord {
  id: string
  businessType: TaughtType
  /** The activity of a class, or the live. */
  businessId: string
}
export interface ScheduledActivity {
  id: string
  businessName: string
  startTime: number
  endTime: number
  classroomAddress?: string
  classInfo: { id: string; className: string; status: number }
}
export interface TaughtLive {
  id: string
  subject?: string
  startTime?: number
  endTime?: number
  status?: number
  /** 2: can only be begun on a computer. */
  liveType?: number
}
export interface LiveCount {
  id: string
  joinNumber: number
}

/** The keys of the lecturer's figures, with what each counts in which unit. */
export interface LecturerFigures {
  /** Minutes. */
  teachingTime: number
  courseNum: number
  /** Times 100, as the two below. */
  budget: number
  satisfaction: number
  genseeNum: number
  ftfNum: number
  onlineNum: number
}

/** A row behind a figure. Each figure fills fields of its own. */
export interface TeachingDetail {
  businessName?: string
  businessType?: TaughtType
  /** Minutes. */
  teachingTime?: number
  startTime?: number
  endTime?: number
  attendNumber?: number
  /** Times 100; whole yuan behind the number of courses. */
  cost?: number
  /** Times 100; whole percents behind the number of courses. */
  satisfaction?: number
  className?: string
  courseName?: string
  joinNum?: number
}

export interface LecturerCourseStats {
  id: string
  name: string
  coverPath?: string
  studyCount?: number
  collectionCount?: number
  /** 0 to 100. */
  avgScore?: number
  scoreMemberCount?: number
  shelveTime?: number
}

/** What lecturers see of themselves. */
export interface OwnLecturerRecord extends Omit<LecturerRecord, 'organizationName'> {
  /** Tenths of an hour. */
  times?: number
  /** Times 100. */
  score?: number
}

/** A lesson that the lecturer gives, with its class. */
export interface OwnLesson {
  id: string
  classActivity: { businessName: string; startTime: number }
  classInfo: { id: string; className: string; status: number }
  classRoomInfo?: { classroomAddress?: string }
}
/** One that is over, with what it brought. */
export interface PastLesson {
  id: string
  classActivity: { businessName: string; satisfaction?: number }
  classInfo: {
    id: string
    className: string
    organization?: { name: string }
    implementOrganization?: { name: string }
  }
  /** Times 100. */
  cost?: number
}
