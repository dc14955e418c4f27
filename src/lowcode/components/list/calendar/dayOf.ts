import { formatDate } from '../../../values/dates'

/** The day that a record belongs to. A date text names it by itself, wherever it is read. */
export function dayOf(value: unknown): string {
  const [text] = /^\d{4}-\d{2}-\d{2}$/.exec(String(value)) ?? []
  return text ?? formatDate(value, 'YEAR_MONTH_DAY')
}
