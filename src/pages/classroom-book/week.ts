/** Whole weeks of the local clock, from Monday on. */
export function mondayOf(time: number): Date {
  const day = new Date(time)
  day.setHours(0, 0, 0, 0)
  day.setDate(day.getDate() - ((day.getDay() + 6) % 7))
  return day
}

const later = (day: Date, days: number) => {
  const moved = new Date(day)
  moved.setDate(day.getDate() + days)
  return moved
}
/** The first moment of each day of a week, and of the day after it. */
export const daysFrom = (monday: Date) => Array.from({ length: 8 }, (_, day) => later(monday, day))

/** The Mondays of the weeks that begin in a year. */
export function weeksOf(year: number): Date[] {
  const first = mondayOf(new Date(year, 0, 7).getTime())
  return Array.from({ length: 53 }, (_, week) => later(first, week * 7)).filter(
    monday => monday.getFullYear() === year,
  )
}
