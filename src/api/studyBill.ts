import type { Ours } from './service'

/** What a year of learning came to. Slides are left out whose figures nobody counts. */
export interface StudyBill extends Ours<{
  studyDays: number
  courseCount: number
  examCount: number
  certificateCount: number
  /** Per cent of the colleagues who studied less. */
  ahead: number
  /** The first course of the year, and its day as the digits of year, month and day. */
  firstCourse: { name: string; coverPath: string; date: number }
  /** The day with the most study: its date and minutes. */
  longestDay: { date: number; minutes: number }
  /** The part of the day that has most study: 0 morning, 1 afternoon, 2 evening. */
  favouriteTime: 0 | 1 | 2
  /** What was studied most, with hours. */
  interests: { name: string; hours: number }[]
  /** A word for the member's way of learning, and what it goes by. */
  label: { name: string; reasons: string[] }
}> {
  /** The address of its music; none plays without. */
  backgroupMusic?: string
  /** Hours of each month, January first. */
  studyMonthJson?: number[]
}

/** 1 animates its slides, 2 is the plain one. */
export type BillSkin = Ours<{ skin: 1 | 2 }>
