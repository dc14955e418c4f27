import dayjs, { type Dayjs } from 'dayjs'

/** The stored names of date and time formats. */
const patterns: Record<string, string> = {
  DATE_FORMAT: 'YYYY-MM-DD HH:mm:ss',
  YEAR_MONTH_DAY_HOUR_MINUTE: 'YYYY-MM-DD HH:mm',
  YEAR_MONTH_DAY: 'YYYY-MM-DD',
  YEAR_MONTH: 'YYYY-MM',
  YEAR_MONTH_DAY_HOUR_MINUTE_SECOND: 'YYYY-MM-DD HH:mm:ss',
  YEAR: 'YYYY',
  MONTH: 'MM',
  HOUR_MINUTE: 'HH:mm',
  HOUR_MINUTE_SECOND: 'HH:mm:ss',
}

/** The pattern of a format. Some formats are stored by name. */
export const datePattern = (format: string) => patterns[format] ?? format

/** Accepts milliseconds, a date text, a time (of today) or a month (of this year). */
export function readDate(value: unknown): Dayjs {
  const text = String(value)
  if (/^-?\d{5,}$/.test(text)) return dayjs(Number(text))
  if (/^\d{1,2}:\d{2}/.test(text)) return dayjs(`${dayjs().format('YYYY-MM-DD')} ${text}`)
  if (/^(0[1-9]|1[0-2])$/.test(text)) return dayjs(`${dayjs().year()}-${text}-01`)
  return dayjs(value as string)
}

const units = {
  y: 'year',
  m: 'month',
  w: 'week',
  d: 'day',
  h: 'hour',
  min: 'minute',
  s: 'second',
  ms: 'millisecond',
} as const

interface TimeSpan {
  count: number
  unit: keyof typeof units
}

/**
 * Parses relative dates: "currDate+" or "currTime+" with milliseconds, or three parts such as "currDate,3,d". Returns
 * their distance from now.
 */
export function relativeDate(value: unknown): TimeSpan | undefined {
  const text = String(value ?? '')
  const [, span] = /^curr(?:Time|Date)\+(-?\d+)/.exec(text) ?? []
  if (span) return { count: Number(span), unit: 'ms' }
  const [, count, unit = ''] = /^[^,]*,(-?\d+),(\w+)$/.exec(text) ?? []
  return count && unit in units ? { count: Number(count), unit: unit as TimeSpan['unit'] } : undefined
}

/** A date in milliseconds, also for relative dates. NaN if it is no date. */
export function string2number(value: unknown): number {
  const ahead = relativeDate(value)
  if (ahead) return dayjs().add(ahead.count, units[ahead.unit]).valueOf()
  return String(value ?? '') ? readDate(value).valueOf() : NaN
}

/** Formats a date by a pattern or the stored name of one. Other values stay as they are. */
export function formatDate(value: unknown, format: string): string {
  const date = readDate(value)
  return date.isValid() ? date.format(datePattern(format)) : String(value)
}
