import type { FormRow, FormTableColumn } from '../../../records/formTables'
import { genUniqueId } from '../../../values/baseUtils'
import { formatDate, string2number } from '../../../values/dates'
import { isEmpty } from '../../../values/paths'
import { statisticsOf } from '../../../values/statistics'
import { formatOf, isArray, isDate, isIndex, isNumber, isText } from './columns'

/** The value of a form table, as stored in the page's data. */
export interface StoredTable {
  columns: Record<string, unknown>[]
  'column-statistics': Record<string, Record<string, unknown>>
  totalDataLength: number
  selectedTotalDataLength: number
  currentStageIndex?: number
  currentStageId?: unknown
}

export const newRowKey = () => `row-${genUniqueId()}`

/** Adds row numbers. Unchanged rows stay the same object. */
export const numbered = (rows: readonly FormRow[]): FormRow[] =>
  rows.map((row, index) => {
    const serialNumber = String(index + 1)
    return row.serialNumber === serialNumber ? row : { ...row, serialNumber }
  })

const editedCell = (value: unknown, column: FormTableColumn) => {
  if (isArray(column)) return Array.isArray(value) ? value : '-'
  if (!isDate(column)) return value
  const at = isEmpty(value) ? NaN : string2number(value)
  return Number.isNaN(at) ? null : at
}

/** Converts stored rows to table rows. Rows with the same key are merged. */
export function saasData2formData(stored: unknown, columns: readonly FormTableColumn[]): FormRow[] {
  const list = (stored as Partial<StoredTable> | undefined)?.columns
  if (!Array.isArray(list)) return []
  const seen = new Set<unknown>()
  const rows = list.filter(({ key }) => {
    if (isEmpty(key)) return true
    const isNew = !seen.has(key)
    seen.add(key)
    return isNew
  })
  return rows.map((row, index) => ({
    action: null,
    value: null,
    ...row,
    ...Object.fromEntries(
      columns
        .filter(({ key }) => key in row)
        .map(column => [column.key, editedCell(row[column.key], column)]),
    ),
    key: isEmpty(row.key) ? newRowKey() : String(row.key),
    serialNumber: String(index + 1),
  }))
}

function storedCell(value: unknown, column: FormTableColumn, index: number) {
  if (isIndex(column)) return String(index + 1)
  if (!isDate(column)) return value
  return isEmpty(value) ? null : formatDate(value, formatOf(column))
}

/** The statistics of a column. Only text and number columns have any. */
function columnStatistics(column: FormTableColumn, rows: readonly FormRow[]) {
  const { key } = column
  if (isText(column)) return { [`${key}-count`]: rows.length }
  if (!isNumber(column)) return undefined
  return Object.fromEntries(
    Object.entries(statisticsOf(rows.map(row => row[key]))).map(([name, value]) => [`${key}-${name}`, value]),
  )
}

export function formData2saasData(
  rows: readonly FormRow[],
  columns: readonly FormTableColumn[],
  stage: Pick<StoredTable, 'currentStageIndex' | 'currentStageId'> = {},
): StoredTable {
  const statistics = columns.flatMap(column => {
    const own = columnStatistics(column, rows)
    return own ? [[`${column.key}-statistics`, own] as const] : []
  })
  return {
    columns: rows.map((row, index) => ({
      ...row,
      ...Object.fromEntries(
        columns
          .filter(column => column.key in row || isIndex(column))
          .map(column => [column.key, storedCell(row[column.key], column, index)]),
      ),
    })),
    'column-statistics': Object.fromEntries(statistics),
    totalDataLength: rows.length,
    selectedTotalDataLength: rows.filter(({ selected }) => selected).length,
    ...stage,
  }
}

const noCells = ['key', 'serialNumber', 'selected', 'action', 'value']

/** The cell values as text, to detect changes. */
export const contentOf = (rows: readonly FormRow[]) =>
  rows.length
    ? JSON.stringify(rows.map(row => Object.entries(row).filter(([name]) => !noCells.includes(name))))
    : ''

/** True if two rows are duplicates: equal in all unique columns, or in all cells if there are no unique columns. */
function repeats(row: FormRow, other: FormRow, columns: readonly FormTableColumn[]) {
  const unique = columns.filter(({ isUnique }) => isUnique)
  if (unique.length) return unique.every(({ key }) => !isEmpty(row[key]) && row[key] === other[key])
  const places = new Set(columns.filter(isIndex).map(({ key }) => key))
  const cells = Object.keys({ ...row, ...other }).filter(name => !noCells.includes(name) && !places.has(name))
  return cells.every(name => JSON.stringify(row[name]) === JSON.stringify(other[name]))
}

/** Removes duplicates. The older row is kept; which one that is depends on where new rows are inserted. */
export function withoutRepeats(
  rows: readonly FormRow[],
  columns: readonly FormTableColumn[],
  entersLast: boolean,
): FormRow[] {
  const kept: FormRow[] = []
  for (const row of entersLast ? rows : [...rows].reverse())
    if (!kept.some(other => repeats(row, other, columns))) kept.push(row)
  return entersLast ? kept : kept.reverse()
}

/** True if another row has the same value in a unique column. */
export const isRepeatedValue = (rows: readonly FormRow[], row: FormRow, { key, isUnique }: FormTableColumn) =>
  Boolean(isUnique && row[key]) && rows.some(other => other.key !== row.key && other[key] === row[key])
