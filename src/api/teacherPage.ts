import type { Page } from './records'
import { service, type Ours, type Path } from './service'

/** A lecturer, and what they teach. The gateway knows the first path with two slashes. */
export const teacherPageAPI = service({
  teacherInfo: '/training/lecturer/find-by-member' as Path<LecturerRecord>,
  teacherCalendar: 'training/lecturer/app/lecturer-lessons-record' as Path<Page<LecturerLesson>>,
  teacherOnlineCourses: 'course-study/course-front/lecturer-course' as Path<Page<LecturerCourse>>,
  teacherFaceCourses: 'training/ftwof/lecturer-ftowf-course' as Path<Page<FaceCourse>>,
})

export interface LecturerRecord extends Ours<{ organizationName: string }> {
  id: string
  headPortraitPath?: string
  member?: { fullName: string }
  lectureLevel?: { name: string }
  /** The introduction, as HTML and as plain text. */
  contentRich?: string
  content?: string
}

/** A lesson in a training class. */
export interface LecturerLesson extends Ours<{ className: string; startTime: number; place: string }> {
  id: string
  courseName: string
}

export interface FaceCourse extends Ours<{ coverPath: string; description: string }> {
  id: string
  name: string
}
/** What a lecturer teaches online. */
export interface LecturerCourse {
  id: string
  name: string
  coverPath?: string
  courseTime?: number
  courseHour?: number
  credit?: number
}
