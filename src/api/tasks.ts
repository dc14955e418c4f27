import type { Page } from './records'
import { service, type Ours, type Path } from './service'

/** Study tasks that were assigned to a member. */
export const taskAPI = service({
  getTaskStudyList: 'human/study-task/front/page' as Path<Page<StudyTaskItem>>,
  /** Assessments by their ids, with the class activity that each belongs to. */
  getEvaluteIds: 'training/student/activity-student-progress/evaluate-satisfaction-new-by-ids' as Path<
    EvaluationActivity[]
  >,
  /** What is due in a month, such as "2026-05". */
  ofMonth: 'human/task/findAppTaskByMonth' as Path<MonthTaskItem[]>,
})

/** 1 in progress, 2 not started, 3 completed, 4 expired. */
export type TaskStatus = 1 | 2 | 3 | 4

export interface StudyTaskItem {
  id: string
  businessId: string
  /**
   * 1 a course, 2 a subject, 3 and 7 exams, 4 a survey, 5 a training class, 6 and 12 live classes, 8 and 13 learning
   * packages, 9 an assessment.
   */
  businessType: number
  name: string
  coverPath?: string
  status: TaskStatus
  /** Per cent; may exceed 100. */
  rate: number
  startTime?: number
  endTime?: number
  /** What is left of a learning package. */
  remainDays?: number
  /** Of a learning package: 3 completed. */
  taskStatus?: number
  /** Of a learning package: 5 withdrawn. */
  pushStatus?: number
  /** How many tasks a learning package holds. */
  totalTask?: number
  /** How the member came to a course or subject. */
  registerDetail?: { type?: number }
}

/** Something that is due in a month. */
export interface MonthTaskItem extends Ours<{ status: TaskStatus; endTime: number }> {
  businessId: string
  businessType: number
  name: string
}

export interface EvaluationActivity {
  /** `id` is what the task knows it by. */
  classActivity: { id: string; businessId: string; ownerId: string; startTime?: number; endTime?: number }
}
