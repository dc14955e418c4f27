import { isEmpty } from '../../values/paths'
import type { ListRecord } from './useInterfaceBinding'

type Rows = readonly ListRecord[]

/** The state of a list with infinite scroll. */
export interface GrowingList {
  records: Rows
  /** The last page with new records, 0 before the first. */
  current: number
  /** The next page to request, undefined at the end. */
  next?: number
}

interface Page {
  page: number
  /** The requested page size. */
  size: number
  rows: Rows
  /** The total number of records, if known. */
  total?: number
}

/** True if the list already contains all these rows, in any order. */
function areKnown(rows: Rows, records: Rows, size: number): boolean {
  const fields = [...new Set(rows.flatMap(Object.keys))]
  const valuesOf = (row: ListRecord) => fields.map(field => row[field])
  const marks: ((row: ListRecord) => unknown)[] = [
    row => row.id,
    // Compares only text, because numbers such as views may have changed since the last response.
    row =>
      valuesOf(row)
        .filter(value => typeof value === 'string')
        .join('\n'),
  ]
  // Checks only the first page for unique values, because later pages may repeat rows that have moved.
  const first = records.slice(0, size)
  const tellsApart = (mark: (typeof marks)[number]) =>
    new Set(first.map(mark)).size === first.length && !first.some(row => isEmpty(mark(row)))
  const mark = marks.find(tellsApart)
  if (!mark) {
    const last = records.slice(-rows.length)
    return JSON.stringify(rows.map(valuesOf)) === JSON.stringify(last.map(valuesOf))
  }
  const known = new Set(records.map(mark))
  return rows.every(row => known.has(mark(row)))
}

/**
 * Adds a page to the list. If new records were inserted at the top on the server, a page may contain only known rows.
 * Then the next page is requested. A second such page is the end of the list, whatever the total says.
 */
export function withPage(list: GrowingList, { page, size, rows, total }: Page): GrowingList {
  if (rows.length && areKnown(rows, list.records, size))
    return { ...list, next: page === list.current + 1 ? page + 1 : undefined }
  const records = [...list.records, ...rows]
  const hasMore = rows.length > 0 && (total === undefined ? rows.length >= size : records.length < total)
  return { records, current: page, next: hasMore ? page + 1 : undefined }
}
