import { formatTime, type Time } from '@/commons/formats/time'

/** How the platform names a day, in local time. */
export const dayName = (time: Time) => formatTime(time, 'YYYY-MM-DD')

export interface CalendarDay {
  name: string
  /** The class has something on it. */
  on: boolean
}

const moved = (day: Date, days: number) => new Date(day.getFullYear(), day.getMonth(), day.getDate() + days)

/** Every day from one to the other, each by its own date whatever the clocks do on it. */
function daysBetween(first: Date, last: Date): string[] {
  const names: string[] = []
  for (let day = moved(first, 0); day <= last; day = moved(day, 1)) names.push(dayName(day))
  return names
}

/** Whole weeks, Sunday to Saturday, that hold a period. */
export function weeksOf(from: number, to: number, activeDays: readonly string[]): CalendarDay[][] {
  const first = new Date(from)
  const last = new Date(Math.max(from, to))
  const days = daysBetween(moved(first, -first.getDay()), moved(last, 6 - last.getDay()))
  const active = new Set(activeDays)
  return Array.from({ length: days.length / 7 }, (_, week) =>
    days.slice(week * 7, week * 7 + 7).map(name => ({ name, on: active.has(name) })),
  )
}

/** Today while the class lasts, else the next day that has something, else the last one. */
export function defaultDay(
  { startTime, endTime }: { startTime: number; endTime: number },
  activeDays: readonly string[],
  now = Date.now(),
): string {
  const today = dayName(now)
  if (dayName(startTime) <= today && today <= dayName(endTime)) return today
  return activeDays.find(day => day > today) ?? activeDays.at(-1) ?? dayName(startTime)
}
