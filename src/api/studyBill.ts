/** What a year of learning came to. */
export interface StudyBill {
  year: number
  /** The address of its music; none plays without. */
  backgroupMusic?: string
  /** Hours. */
  studyHours: number
  studyDays: number
  courseCount: number
  subjectCount: number
  examCount: number
  certificateCount: number
  points: number
  /** Per cent of the colleagues who studied less. */
  ahead: number
  /** The first course of the year, and its day as the digits of year, month and day. */
  firstCourse?: { name: string; coverPath: string; date: number }
  /** The day with the most study: its date and minutes. */
  longestDay?: { date: number; minutes: number }
  /** The part of the day that has most study: 0 morning, 1 afternoon, 2 evening. */
  favouriteTime: 0 | 1 | 2
  /** Hours of each month, January first. */
  studyMonthJson: number[]
  /** What was studied most, with hours. */
  interests: { name: string; hours: number }[]
  /** A word for the member's way of learning, and what it goes by. */
  label: { name: string; reasons: string[] }
}

export interface BillSkin {
  /** 1 animates its slides, 2 is the plain one. */
  skin: 1 | 2
}
