import type { SectionProgress } from '../../../src/api/courseStudy'
import { Table } from '../../core/table'
import { CourseTable } from './courses'
import type { StudyDay } from './days'
import { createSupervision } from './supervision'
import { studyPackages, type PackageRecord } from './packages'
import {
  earlierDays,
  earlierFinishTimes,
  earlierProgress,
  earlierRegistrations,
  earlierSubjects,
} from './studied'
import { subjectRecords, type SubjectRecord } from './subjects'
import { studyTasks, type TaskRecord } from './tasks'

export interface CourseRegistration {
  id: string
  memberId: string
  courseId: string
  currentResourceId?: string
  studiedAt?: number
  /** How the member came to it: 5 from a class, 6 from a subject. */
  type?: number
  time: number
}

export interface SubjectRegistration {
  id: string
  memberId: string
  subjectId: string
  type?: number
  time: number
}

/** Something finished that is no course and no exam: a link, survey, live class or piece of homework. */
export interface FinishedItem {
  id: string
  memberId: string
  resourceId: string
  /** 2 finished; homework also knows 5 under review and 6 not passed. */
  finishStatus: 2 | 5 | 6
}

/** What a member reached in a section. */
export interface StudyProgress extends Required<
  Pick<SectionProgress, 'completedLocation' | 'studyTotalTime'>
> {
  id: string
  memberId: string
  courseId: string
  resourceId: string
  /** Exams also know 5 waits for marks and 6 not passed. */
  finishStatus: 0 | 1 | 2 | 5 | 6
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
  courses: new CourseTable(),
  subjects: new Table<SubjectRecord>('subject', subjectRecords),
  registrations: new Table<CourseRegistration>('registration', earlierRegistrations()),
  subjectRegistrations: new Table<SubjectRegistration>('subject-registration', earlierSubjects()),
  progress: new Table<StudyProgress>('progress', earlierProgress()),
  /** When members finished courses, as "member course". */
  finishTimes: earlierFinishTimes(),
  /** How long members studied, day by day. */
  days: new Table<StudyDay>('study-day', earlierDays()),
  /** Whoever keeps surveys, homework and live classes notes here what a member finished: subjects and tasks show it. */
  finished: new Table<FinishedItem>('finished'),
  /** What was assigned to members. */
  tasks: new Table<TaskRecord>('study-task', studyTasks()),
  packages: new Table<PackageRecord>('package', studyPackages()),
  logs: new Table<StudyLog>('log'),
  visits: new Table<ScormVisit>('visit'),
  supervision: createSupervision(),
  /** The token of the device that a member studies on, where the company wants it to be one. */
  devices: new Map<string, string>(),
  /** The next accepted commit hands out a new log. */
  isNewLogDue: false,
  /** Tells the next commit that its time went beyond a limit: 1 to 4. */
  nextOverflow: 0,
})
