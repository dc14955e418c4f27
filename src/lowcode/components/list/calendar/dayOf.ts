import { formatDate } from '../../../values/dates'

/** The day of a record. A date text is used as it is, so that it does not shift between time zones. */
export function dayOf(value: unknown): string {
  const [text] = /^\d{4}-\d{2}-\d{2}$/.exec(String(value)) ?? []
  return text ?? formatDate(value, 'YEAR_MONTH_DAY')
}
