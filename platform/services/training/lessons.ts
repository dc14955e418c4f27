import type { Platform } from '../../types'
import { spread } from '../../data/items'
import { lecturers } from '../../data/lecturers'
import type { PlannedActivity } from '../../data/training/schedule'
import type { ClassStanding } from './standing'

/** Yuan for an hour in class, by the lecturer's level. */
const fees: Record<string, number> = { 金牌讲师: 500, 高级讲师: 400, 讲师: 300 }

/** What became of lessons: who came, what they thought of it, and what it cost. */
export function classLessons({ data }: Platform, { isFinished }: ClassStanding) {
  const attendantsOf = (lesson: PlannedActivity) =>
    data.training.enrolments
      .where({ classId: lesson.classId })
      .filter(({ memberId }) => isFinished(memberId, lesson))

  /** The mean of all marks, times 100. */
  function satisfactionWith(lesson: PlannedActivity) {
    const marks = attendantsOf(lesson).map(({ memberId }) => spread(`${lesson.id} of ${memberId}`, 78, 101))
    return marks.length ? Math.round((marks.reduce((sum, mark) => sum + mark, 0) / marks.length) * 100) : 0
  }
  /** Times 100. */
  function feeOf({ startTime, endTime }: PlannedActivity, lecturer: string) {
    const level = lecturers.find(({ lecturerName }) => lecturerName === lecturer)?.levelName ?? ''
    return Math.round(((fees[level] ?? 0) * 100 * (endTime - startTime)) / 3_600_000)
  }
  return { attendantsOf, satisfactionWith, feeOf }
}
