import type { SectionProgress } from '../../../src/api/courseStudy'
import { Table } from '../../core/table'
import { courses, type CourseRecord } from './courses'

export interface CourseRegistration {
  id: string
  memberId: string
  courseId: string
  currentResourceId?: string
  studiedAt?: number
  time: number
}

/** What a member reached in a section. */
export interface StudyProgress extends Required<
  Pick<SectionProgress, 'completedLocation' | 'studyTotalTime'>
> {
  id: string
  memberId: string
  courseId: string
  resourceId: string
  finishStatus: 0 | 1 | 2
  lessonLocation: number
  completedRate: number
}

/** One stretch of study of one section. */
export interface StudyLog {
  id: string
  memberId: string
  courseId: string
  sectionId: string
  /** Seconds of this log that are in the total already. */
  counted: number
  commits: number
  /** When the study began, where it was done without network. */
  createTime?: number
  /** When the member was last heard of, for documents, which send no seconds. */
  seenAt: number
}

/** What a member did in one item of a SCORM package. */
export interface ScormVisit {
  id: string
  memberId: string
  sectionId: string
  itemId: string
  values: Record<string, string>
}

/** Courses and how far the members are, fresh for each platform. */
export const createStudy = () => ({
  courses: new Table<CourseRecord>('course', courses),
  registrations: new Table<CourseRegistration>('registration'),
  progress: new Table<StudyProgress>('progress'),
  logs: new Table<StudyLog>('log'),
  visits: new Table<ScormVisit>('visit'),
  /** The token of the device that a member studies on, where the company wants it to be one. */
  devices: new Map<string, string>(),
  /** The next accepted commit hands out a new log. */
  isNewLogDue: false,
  /** Tells the next commit that its time went beyond a limit: 1 to 4. */
  nextOverflow: 0,
})
