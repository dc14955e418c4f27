import { service } from './service'

/** A lecturer, and what they teach. The gateway knows the first path with two slashes. */
export const teacherPageAPI = service({
  teacherInfo: '/training/lecturer/find-by-member',
  teacherCalendar: 'training/lecturer/app/lecturer-lessons-record',
  teacherOnlineCourses: 'course-study/course-front/lecturer-course',
  teacherFaceCourses: 'training/ftwof/lecturer-ftowf-course',
})

export interface LecturerRecord {
  id: string
  memberId: string
  name: string
  headPortraitPath?: string
  levelName?: string
  organizationName?: string
  /** The introduction, as HTML and as plain text. */
  contentRich?: string
  content?: string
}

/** A lesson in a training class. */
export interface LecturerLesson {
  id: string
  courseName: string
  className: string
  startTime: number
  endTime: number
  place?: string
}
