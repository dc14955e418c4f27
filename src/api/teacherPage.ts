import type { Page } from './records'
import { service, type Path } from './service'

/** A lecturer, and what they teach. The gateway knows the first path with two slashes. */
export const teacherPageAPI = service({
  teacherInfo: '/training/lecturer/find-by-member' as Path<LecturerRecord>,
  teacherCalendar: 'training/lecturer/app/lecturer-lessons-record' as Path<Page<LecturerLesson>>,
  teacherOnlineCourses: 'course-study/course-front/lecturer-course' as Path<Page<LecturerCourse>>,
  teacherFaceCourses: 'training/ftwof/lecturer-ftowf-course' as Path<Page<LecturerCourse>>,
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

/** What a lecturer teaches online or face to face. */
export interface LecturerCourse {
  id: string
  name: string
  coverPath?: string
  courseTime?: number
  courseHour?: number
  credit?: number
}
