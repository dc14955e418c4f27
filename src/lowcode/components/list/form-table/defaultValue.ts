/*
 * Works out what a cell of a new row starts with. The configured source is chosen first: a custom
 * value, the field's own default or the first matching condition. Date results then become
 * milliseconds, the form in which the table edits them.
 */
import type { FormTableAttr, FormTableColumn } from '../../../records/formTables'
import { getI18nText } from '../../../texts'
import { evaluateConditionRules } from '../../../values/conditions'
import type { DataContext } from '../../../values/references'
import { string2number } from '../../../values/dates'
import { isEmpty } from '../../../values/paths'
import { isDate, isIndex, isText } from './columns'

/**
 * A text column uses its translatable record once that has a text or a key. With an empty record
 * the plain value still applies.
 */
function customValue(column: FormTableColumn, value: unknown) {
  const { customDefaultValueI18n: record } = column
  return isText(column) && (record?.zhCn || record?.i18nKey) ? getI18nText(record) : value
}

function fieldValue(column: FormTableColumn) {
  const { defaultValue, defaultValueI18n } = column.field ?? {}
  // Only text fields have a translated default. The plain default is passed along as the fallback
  // text.
  if (!isText(column) || !defaultValueI18n) return defaultValue
  return getI18nText(defaultValueI18n, String(defaultValue ?? ''))
}

function configuredValue(
  column: FormTableColumn,
  tableType: FormTableAttr['type'],
  data: () => DataContext,
): unknown {
  const { defaultValueType = 'none', customDefaultValue, conditionDefaultValue = [] } = column
  const custom = customValue(column, customDefaultValue)
  // This comes before the check of defaultValueType, so a mixed table uses the custom value even
  // when the type is 'none'.
  if (tableType === 'mixed') return custom
  if (isIndex(column)) return 1
  if (defaultValueType === 'none') return null
  if (defaultValueType === 'custom') return custom
  if (defaultValueType === 'field') return fieldValue(column)
  // The first matching rule wins, so the order of rules matters. The data is requested only here,
  // which spares columns without conditions from building it, and once for each rule tried.
  const rule = conditionDefaultValue.find(rules => evaluateConditionRules({ ...data(), rules }))
  if (rule?.defaultValueType === 'custom') return rule.customDefaultValue
  return rule?.defaultValueType === 'field' ? fieldValue(column) : null
}

/** The default value of a new cell. Dates are converted to milliseconds, including relative ones such as "today". */
export function getDefaultValue(...given: Parameters<typeof configuredValue>): unknown {
  const value = configuredValue(...given)
  if (!isDate(given[0]) || isEmpty(value)) return value
  const at = string2number(value)
  // An unreadable date leaves the cell empty instead of putting NaN into the row.
  return Number.isNaN(at) ? null : at
}
