import type { Table } from '../../core/table'
import { twoDigits } from '../items'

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
