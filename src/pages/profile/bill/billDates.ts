import { plainDay } from '@/commons/formats/time'

/** A day given by its digits alone: 20230115 is "2023-01-15". */
export const filterTime = (day?: number | string): string =>
  day ? String(day).replace(/^(\d{4})(\d\d)(\d\d).*/, '$1-$2-$3') : ''

/** Month and day of a date text: "2023-01-15 08:00" is "01.15". */
export const dateType = (text?: string): string => (text ? `${text.slice(5, 7)}.${text.slice(8, 10)}` : '')

const day = 86_400_000

/** The days from one to another, both of them counted; 0 between equal ones. */
export function getInterval(start: string, end: string): number {
  const difference = Date.parse(end) - Date.parse(start)
  return difference ? Math.floor(difference / day) + 1 : 0
}

/** The last day of a year. */
export const endDate = (year: number) => `${year}-12-31`
export const startDate = (year: number) => plainDay(new Date(year, 0, 1))
