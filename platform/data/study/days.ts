import type { Table } from '../../core/table'
import { spread, twoDigits } from '../items'
import { courses } from './courses'
import { earlierProgress, earlierRegistrations } from './studied'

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

const day = 24 * 3_600_000

/** Two members have studied for two years, a few evenings each week. */
const evenings = (memberId: string, now: number): StudyDay[] => {
  const studied = [17, 19, 22, 28, 31, 48, 55, 18, 23, 33, 36, 50]
  return Array.from({ length: 250 }, (_, index) => ({
    id: `study-day-${memberId}-${index}`,
    memberId,
    courseId: courses[studied[Math.floor(index / 8) % studied.length]! - 1]!.id,
    day: dayText(now - (index * 3 + spread(`${memberId} ${index}`, 1, 3)) * day),
    accessWay: spread(`way ${index}`, 0, 10) < 4 ? 1 : 2,
    seconds: spread(`seconds ${memberId} ${index}`, 600, 3600),
  }))
}

/** The others studied what they have reached, when they took it up. */
function firstDays(members: readonly string[], now: number): StudyDay[] {
  const begun = new Map(
    earlierRegistrations(now).map(({ memberId, courseId, time }) => [`${memberId} ${courseId}`, time]),
  )
  return earlierProgress()
    .filter(({ memberId }) => !members.includes(memberId))
    .map(({ id, memberId, courseId, studyTotalTime }) => ({
      id: `study-day-${id}`,
      memberId,
      courseId,
      day: dayText(begun.get(`${memberId} ${courseId}`) ?? now),
      accessWay: 2,
      seconds: studyTotalTime,
    }))
}

export function earlierDays(now = Date.now()): StudyDay[] {
  const diligent = ['member-01', 'member-02']
  return [...diligent.flatMap(memberId => evenings(memberId, now)), ...firstDays(diligent, now)]
}
