import type { FormTableColumn } from '../../../records/formTables'
import type { RuleType } from '../../../records/fieldRules'
import { compNames, type ComponentNode } from '../../../records/nodes'
import { formatOf, getColumnName, optionsOfColumn, rulesOfField, typeOf } from './columns'

/** The desktop field for each column type. All other types use a text field. */
const fields: Record<string, string> = {
  INTEGER: compNames.number,
  DECIMAL: compNames.number,
  NUMBER: compNames.number,
  DATE: compNames.date,
  TIME: compNames.time,
  RADIO: compNames.select,
  LOGICAL: compNames.select,
  CHECK: compNames.checkbox,
}
const formats = [
  'YEAR',
  'YEAR_MONTH',
  'YEAR_MONTH_DAY',
  'YEAR_MONTH_DAY_HOUR_MINUTE',
  '',
  'HOUR_MINUTE',
  '',
  'MONTH',
]
const wholeFormat = 4

/** Rules that are checked while a cell is edited. The others are checked with the whole table. */
const whileTyping: readonly RuleType[] = ['MAX_LENGTH', 'MIN_LENGTH', 'REGEXP']

/** The configuration of the field that edits a column's cells. */
export function cellNode(column: FormTableColumn): ComponentNode {
  const { key, field, dateRange } = column
  const place = formats.indexOf(formatOf(column))
  return {
    type: 'form',
    compName: fields[typeOf(column)] ?? compNames.textInput,
    client: 0,
    compAttr: {
      uid: key,
      field: key,
      fieldDetail: field,
      label: getColumnName(column),
      showLabel: false,
      isCell: true,
      editType: 'edit',
      checkMode: 'select',
      timeformat: place < 0 ? wholeFormat : place,
      dateRange,
      options: optionsOfColumn(column),
      rules: rulesOfField(field).filter(({ type }) => whileTyping.includes(type)),
    },
  }
}
