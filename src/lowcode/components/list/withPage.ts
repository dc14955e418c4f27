import { isEmpty } from '../../values/paths'
import type { ListRecord } from './useInterfaceBinding'

type Rows = readonly ListRecord[]

/** A list that grows at its end. */
export interface GrowingList {
  records: Rows
  /** The last page that has brought anything; 0 before the first. */
  current: number
  /** The page to ask for next; nothing once all is there. */
  next?: number
}

interface Page {
  page: number
  /** How many rows were asked for. */
  size: number
  rows: Rows
  /** How many there are in all, where somebody knows. */
  total?: number
}

/** Whether rows are there already, in whatever order. */
function areKnown(rows: Rows, records: Rows, size: number): boolean {
  const fields = [...new Set(rows.flatMap(Object.keys))]
  const valuesOf = (row: ListRecord) => fields.map(field => row[field])
  const marks: ((row: ListRecord) => unknown)[] = [
    row => row.id,
    // Numbers such as views may have changed since the last answer.
    row =>
      valuesOf(row)
        .filter(value => typeof value === 'string')
        .join('\n'),
  ]
  // Of one answer: later ones may have brought a row again that had moved.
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
 * The list with one more page. One that brings nothing new may be due to records that have come in front since: the next is
 * asked for. After two of them all is there, whatever the service counts.
 */
export function withPage(list: GrowingList, { page, size, rows, total }: Page): GrowingList {
  if (rows.length && areKnown(rows, list.records, size))
    return { ...list, next: page === list.current + 1 ? page + 1 : undefined }
  const records = [...list.records, ...rows]
  const hasMore = rows.length > 0 && (total === undefined ? rows.length >= size : records.length < total)
  return { records, current: page, next: hasMore ? page + 1 : undefined }
}
