import dayjs, { type Dayjs } from 'dayjs'

/** The stored names of date and time formats. */
const patterns: Record<string, string> = {
  DATE_FORMAT: 'YYYY-MM-DD HH:mm:ss',
  YEAR_MONTH_DAY_HOUR_MINUTE: 'YYYY-MM-DD HH:mm',
  YEAR_MONTH_DAY: 'YYYY-MM-DD',
  YEAR_MONTH: 'YYYY-MM',
  YEAR: 'YYYY',
  HOUR_MINUTE: 'HH:mm',
  HOUR_MINUTE_SECOND: 'HH:mm:ss',
}

/** Epoch milliseconds, a date text, or a time of day, which is one of today. */
export function readDate(value: unknown): Dayjs {
  const text = String(value)
  if (/^-?\d{5,}$/.test(text)) return dayjs(Number(text))
  if (/^\d{1,2}:\d{2}/.test(text)) return dayjs(`${dayjs().format('YYYY-MM-DD')} ${text}`)
  return dayjs(value as string)
}

/** A date as a stored format, or its name, says; a value that is no date stays as it is. */
export function formatDate(value: unknown, format: string): string {
  const date = readDate(value)
  return date.isValid() ? date.format(patterns[format] ?? format) : String(value)
}
