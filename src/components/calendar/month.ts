import dayjs from 'dayjs'

/** The days of a month, such as "2026-05", in whole weeks, which begin on Monday. */
export function weeksOf(month: string): string[][] {
  const first = dayjs(`${month}-01`)
  const before = (first.day() + 6) % 7
  const weekCount = Math.ceil((before + first.daysInMonth()) / 7)
  return Array.from({ length: weekCount }, (_, week) =>
    Array.from({ length: 7 }, (_, index) => first.add(week * 7 + index - before, 'day').format('YYYY-MM-DD')),
  )
}

export const turned = (month: string, by: number) => dayjs(`${month}-01`).add(by, 'month').format('YYYY-MM')
