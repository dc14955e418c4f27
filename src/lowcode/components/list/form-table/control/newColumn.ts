/*
 * Creates columns for the settings dialog and decides whether an edited one can be accepted. New
 * and older columns both pass through completed, so later code finds a date range and array
 * details on each. Validation works on the whole column plus its siblings and returns one message,
 * or undefined when nothing is wrong.
 */
import type { FormTableColumn } from '../../../../records/formTables'
import { genUniqueId } from '../../../../values/baseUtils'
import type { DateRange } from '../../../../values/dateLimits'
import { isEmpty } from '../../../../values/paths'
import { getI18nText } from '../../../../texts'
import { getColumnName, isArray, isIndex, isText } from '../columns'

/**
 * A shared template without fixed limits. It is cloned for each column, since editing one column's
 * range would otherwise change the others.
 */
const openRange: DateRange = {
  dateType: 'fromField',
  startDate: { operator: '>=', valueType: 'fixed', dynamicDate: [], fixedDate: null },
  endDate: { operator: '<=', valueType: 'fixed', dynamicDate: [], fixedDate: null },
}

/** Adds missing settings to an older column. They are saved when the dialog is confirmed. */
export const completed = (column: FormTableColumn): FormTableColumn => ({
  ...column,
  dateRange: column.dateRange ?? structuredClone(openRange),
  arrayColumnDetail: column.arrayColumnDetail ?? {},
})

export const newColumn = (): FormTableColumn =>
  completed({
    key: `column-${genUniqueId()}`,
    columnType: 'primitive',
    name: '',
    nameI18n: null,
    objectId: null,
    objectName: '',
    fieldId: null,
    fieldName: '',
    fieldType: '',
    field: null,
    enableEdit: false,
    enableConditionEdit: false,
    editCondition: null,
    defaultValueType: 'none',
    customDefaultValue: '',
    customDefaultValueI18n: { zhCn: '', i18nKey: '' },
    fieldDefaultValue: '',
    conditionDefaultValue: [],
    hide: false,
    isUnique: false,
    enableWrapLine: false,
    maxLineCount: 0,
    minLineCount: 1,
  })

/** Returns the first error that prevents adding a column. */
export function columnFault(column: FormTableColumn, others: readonly FormTableColumn[]): string | undefined {
  // A name of spaces only becomes '' and counts as missing.
  const name = getColumnName(column).trim()
  const isPrimitive = !isArray(column) && !isIndex(column)
  // Older columns may lack the details, and then both settings are undefined.
  const { itemKeys, showKey } = column.arrayColumnDetail ?? {}
  // Text columns keep their default as a translatable record, so a plain 'plain' in
  // customDefaultValue does not count for them. A number default of 0 is not empty and passes.
  const fixed = isText(column) ? getI18nText(column.customDefaultValueI18n) : column.customDefaultValue
  // The order is the priority of the messages. A fresh column lacks a name, an object and a field,
  // but reports only the name. The column's own key is skipped in the comparison, so editing a
  // column does not make it clash with itself.
  const faults: [isWrong: unknown, message: string][] = [
    [!name, '列名称未填写'],
    [others.some(other => other.key !== column.key && getColumnName(other) === name), '列名称不能重复'],
    [isArray(column) && !itemKeys?.length, '未配置子项'],
    [isArray(column) && !showKey, '未选择列显示项'],
    [isPrimitive && !column.objectId, '未选择对象'],
    [isPrimitive && !column.fieldId, '未选择字段'],
    [isPrimitive && column.defaultValueType === 'custom' && isEmpty(fixed), '默认值未填写'],
  ]
  return faults.find(([isWrong]) => isWrong)?.[1]
}
