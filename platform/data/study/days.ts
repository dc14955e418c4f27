import type { Table } from '../../core/table'
import { spread, twoDigits } from '../items'
import { courses } from './courses'

/** What a member studied of one course, on one day and one kind of device. */
export interface StudyDay {
  id: string
  memberId: string
  courseId: string
  /** "2026-05-17" */
  day: string
  /** 1 a browser, 2 and 3 the app. */
  accessWay: number
  seconds: number
}

export const dayText = (time: number) => {
  const day = new Date(time)
  return `${day.getFullYear()}-${twoDigits(day.getMonth() + 1)}-${twoDigits(day.getDate())}`
}

export function addStudyDay(
  days: Table<StudyDay>,
  { memberId, courseId, accessWay }: Pick<StudyDay, 'memberId' | 'courseId' | 'accessWay'>,
  seconds: number,
  time: number,
) {
  if (!seconds) return
  const match = { memberId, courseId, accessWay, day: dayText(time) }
  days.once(match, { ...match, seconds: 0 }).seconds += seconds
}

/** A member and their director have studied for two years, a few evenings each week. */
export function earlierDays(now = Date.now()): StudyDay[] {
  const studied = [17, 19, 22, 28, 31, 48, 55, 18, 23, 33, 36, 50]
  return Array.from({ length: 500 }, (_, number) => {
    const index = number >> 1
    const memberId = number % 2 ? 'member-02' : 'member-01'
    const daysAgo = index * 3 + spread(`${memberId} ${index}`, 1, 3)
    return {
      id: `study-day-before-${number}`,
      memberId,
      courseId: courses[studied[Math.floor(index / 8) % studied.length]! - 1]!.id,
      day: dayText(now - daysAgo * 24 * 3_600_000),
      accessWay: spread(`way ${index}`, 0, 10) < 4 ? 1 : 2,
      seconds: spread(`seconds ${memberId} ${index}`, 600, 3600),
    }
  })
}
