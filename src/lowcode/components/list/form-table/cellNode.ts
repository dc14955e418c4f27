import type { FormTableColumn } from '../../../records/formTables'
import type { RuleType } from '../../../records/fieldRules'
import { compNames, type ComponentNode } from '../../../records/nodes'
import { formatOf, getColumnName, optionsOfColumn, rulesOfField, typeOf } from './columns'

/** The desktop field that edits each type of column; the others are texts. */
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

/** The rules that a cell keeps to while it is typed; the others wait for the table's own check. */
const whileTyping: readonly RuleType[] = ['MAX_LENGTH', 'MIN_LENGTH', 'REGEXP']

/** The field that the cells of a column become while they are edited. */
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
