/*
 * Turns a stored form value into the text of a cell at rest. Lists are handled first, then empty
 * values and dates; the rest depends on the column's type.
 */
import type { FormTableColumn } from '../../../records/formTables'
import { getI18nText } from '../../../texts'
import { formatDate } from '../../../values/dates'
import { isEmpty } from '../../../values/paths'
import { formatOf, isArray, isDate, optionsOfColumn, typeOf } from './columns'

interface Option {
  code?: unknown
  key?: unknown
  label?: string
  value?: string
  i18nConfig?: any
}
/**
 * Codes become strings, so a stored 1 matches an option with "1".
 */
const codeOf = ({ code, key }: Option) => String(code ?? key)
const labelOf = ({ i18nConfig, label, value }: Option) => getI18nText(i18nConfig, label ?? value)

/** The text of a cell that is not being edited. */
export function cellText(value: unknown, column: FormTableColumn): string {
  // Stands before the empty check, so a missing list shows "-" instead of nothing.
  if (isArray(column)) {
    const showKey = column.arrayColumnDetail?.showKey
    const shown = column.arrayColumnDetail?.itemKeys?.find(({ id }) => id === showKey)?.name ?? showKey ?? ''
    return Array.isArray(value) ? value.map(item => item?.[shown] ?? '').join(',') : '-'
  }
  if (isEmpty(value)) return ''
  if (isDate(column)) return formatDate(value, formatOf(column))
  const options: Option[] = optionsOfColumn(column)
  switch (typeOf(column)) {
    case 'RADIO':
    case 'LOGICAL': {
      // A stored label is accepted as well as a code.
      const chosen = options.find(option => [codeOf(option), option.label].includes(String(value)))
      return chosen ? labelOf(chosen) : ''
    }
    case 'CHECK': {
      // Filtering the options keeps their order and drops unknown codes.
      const codes = String(value).split(',')
      return options
        .filter(option => codes.includes(codeOf(option)))
        .map(labelOf)
        .join(',')
    }
    default:
      return String(value)
  }
}
