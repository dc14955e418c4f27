import dayjs from 'dayjs'
import { formatDate } from '../../../values/dates'

const day = 'YYYY-MM-DD'

/** The day that a record belongs to. A date text names it by itself, wherever it is read. */
export function dayOf(value: unknown): string {
  const [text] = /^\d{4}-\d{2}-\d{2}$/.exec(String(value)) ?? []
  return text ?? formatDate(value, day)
}

/** The days of a month in whole weeks, which begin on Monday. */
export function weeksOf(month: string): string[][] {
  const first = dayjs(`${month}-01`)
  const before = (first.day() + 6) % 7
  const weekCount = Math.ceil((before + first.daysInMonth()) / 7)
  return Array.from({ length: weekCount }, (_, week) =>
    Array.from({ length: 7 }, (_, index) => first.add(week * 7 + index - before, 'day').format(day)),
  )
}

export const turned = (month: string, by: number) => dayjs(`${month}-01`).add(by, 'month').format('YYYY-MM')
