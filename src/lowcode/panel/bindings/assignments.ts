import { assignTypes, type Assignment, type ParamRow } from '../../records/params'
import { wholeValue, type PageValue, type ValueRef } from '../../records/references'
import { checkFixedValue } from '../../universal/fieldInput'
import { genUniqueId } from '../../values/baseUtils'
import { isSetUp } from '../../values/mapping'
import { isEmpty } from '../../values/paths'
import { contrast } from '../../values/paramTrees'
import {
  fieldOptions,
  isWritable,
  namesOf,
  optionAt,
  optionsAlong,
  valueOptions,
  type DataField,
  type DataOption,
} from './dataObjects'

const plainElement: DataField = { code: 'item', label: '每项', dataType: 'SHORT_TEXT' }

/** Rows for the fields of a target. The elements of an undescribed list are treated as text. */
function childRows(fields: readonly DataField[] = [], dataType?: string): ParamRow[] {
  const described = fields.length || dataType !== 'ARRAY' ? fields : [plainElement]
  return described.filter(isWritable).map(({ code, name, label, dataType: type, attrVals, children }) => ({
    id: genUniqueId(),
    code: String(code ?? name ?? ''),
    label: label ?? name ?? String(code ?? ''),
    dataType: type,
    attrVals,
    assignType: null,
    rightValue: [],
    rightName: '',
    hideChildren: false,
    children: childRows(children, type),
  }))
}

/** The name of a row. Generated ids are left out, because they mean nothing to administrators. */
export function rowName({ leftName, label, code }: ParamRow) {
  if (leftName) return leftName
  const name = String(code)
  if (!label || label === name) return name
  return /^(column-)?[0-9A-Z]{8}$/.test(name) ? label : `${name} (${label})`
}

/** Rows that copy every field of a record unchanged. */
export const takenFields = (fields: readonly DataField[]): ParamRow[] =>
  fields.map(({ code, name, label, dataType, attrVals, children }) => {
    const key = String(code ?? name ?? '')
    return {
      code: key,
      label: label ?? name ?? key,
      dataType,
      attrVals,
      assignType: assignTypes.reference,
      rightValue: [key],
      ...(children?.length && { children: takenFields(children) }),
    }
  })

/** Maps child rows to source fields with the same code, unless they already have a source. */
export function takeAlike({ dataType, children = [] }: ParamRow, fields: readonly DataField[] = []) {
  const isList = dataType === 'ARRAY'
  const way = isList && fields[0] ? [String(fields[0].code ?? fields[0].name)] : []
  for (const row of (isList ? children[0]?.children : children) ?? []) {
    const rightValue = [...way, String(row.code)]
    const option = optionAt(replyOptions(fields, row.dataType), rightValue)
    if (!option || row.assignType) continue
    Object.assign(row, { assignType: assignTypes.reference, rightValue, rightName: option.label })
    if (row.dataType === 'OBJECT') takeAlike(row, option.child)
  }
}

/** A new row for a selected target. */
export function newAssignment(
  code: ValueRef,
  selected: readonly DataOption[],
  currentCompUid?: string,
): ParamRow {
  const { dataType, attrVals, rules = '', child, children } = selected.at(-1)!
  const label = namesOf(selected)
  return {
    id: genUniqueId(),
    label,
    leftName: label,
    code,
    dataType,
    rules,
    ...(attrVals && { attrVals }),
    assignType: null,
    rightValue: [],
    rightName: '',
    hideChildren: false,
    children: childRows(child ?? (children as DataField[] | undefined), dataType),
    ...(currentCompUid && { currentCompUid }),
  }
}

/** The current name of a referenced value, or the stored name if the value is not available here. */
export function nameAt(options: readonly DataOption[], path: ValueRef, stored?: string) {
  const found = optionsAlong(options, path)
  return stored && found.length < path.length ? stored : namesOf(found)
}

/**
 * Updates stored assignments to the current fields of their targets. Missing targets are kept, so that the
 * administrator sees them.
 */
export const broughtUpToDate = (list: readonly Assignment[], targets: readonly DataOption[]): Assignment[] =>
  list.map(entry => {
    if ('paramMaps' in entry)
      return { ...entry, paramMaps: broughtUpToDate(entry.paramMaps, targets) as ParamRow[] }
    const path = entry.code as ValueRef
    const known = optionAt(targets, path)
    // If attributes are offered, the value itself is one of the children.
    const target = known?.children?.find(({ value }) => value === wholeValue) ?? known
    const named = { ...entry, id: entry.id ?? genUniqueId(), leftName: nameAt(targets, path, entry.leftName) }
    if (!target?.dataType) return named
    const children = childRows(target.child ?? (target.children as DataField[] | undefined), target.dataType)
    return contrast({ ...target, code: path, children } as ParamRow, named)
  })

/** With these methods the child rows have their own sources. */
const ownChildren: readonly unknown[] = [assignTypes.childrenBefore, assignTypes.updateItems]
export const standsAlone = ({ assignType, rightValue }: ParamRow) =>
  ownChildren.includes(assignType) || !Array.isArray(rightValue) || !rightValue.length

export const readsReference = ({ assignType }: ParamRow) =>
  [assignTypes.reference, assignTypes.fromList, assignTypes.listBefore].includes(assignType as 2)
export const hasRules = ({ assignType }: ParamRow) =>
  [assignTypes.updateItems, assignTypes.deleteItems].includes(assignType as 7)

/** Whether the child rows are used. */
export function usesChildren({ dataType, assignType, children }: ParamRow) {
  if (!children?.length) return false
  if (dataType === 'OBJECT') return true
  return (
    dataType === 'ARRAY' &&
    ![assignTypes.fixed, assignTypes.reference, assignTypes.empty, assignTypes.deleteItems].includes(
      assignType as 1,
    )
  )
}

/** A record without a source of its own needs at least one field with a value. */
const hasSource = ({ dataType, children = [] }: ParamRow) =>
  dataType !== 'OBJECT' || !children.length || children.some(isSetUp)

/**
 * Returns an error message if a row is incomplete. `isTarget`: the administrator has selected this row, so it needs a
 * value.
 */
function rowFault(row: ParamRow, isTarget = false): string | undefined {
  const { assignType, rightValue, assignRules, dataType } = row
  if (!assignType) return isTarget && dataType !== 'OBJECT' ? '请选择赋值方式' : undefined
  if (assignType === assignTypes.fixed) {
    if (isEmpty(rightValue) || (Array.isArray(rightValue) && !rightValue.length)) return '请填写固定值'
    const { success, message } = checkFixedValue(row, rightValue)
    return success ? undefined : message || '固定值不符合规则'
  }
  if (readsReference(row)) {
    if (!(Array.isArray(rightValue) && rightValue.length)) return '请选择数据来源'
    return usesChildren(row) && !hasSource(dataType === 'ARRAY' ? row.children![0]! : row)
      ? '请为下级字段赋值'
      : undefined
  }
  return hasRules(row) && !assignRules ? '请设置子项条件' : undefined
}

export interface RowFault {
  id?: string
  name: string
  message: string
}

/** The errors of all rows and their child rows. */
export function rowFaults(rows: readonly Assignment[], areTargets = false): RowFault[] {
  return rows.flatMap((row): RowFault[] => {
    if ('paramMaps' in row) return rowFaults(row.paramMaps, areTargets)
    const message = rowFault(row, areTargets)
    const name = row.leftName || row.label || String(row.code)
    return [
      ...(message ? [{ id: row.id, name, message }] : []),
      ...(usesChildren(row) ? rowFaults(row.children!) : []),
    ]
  })
}

/** The fields that a row can read: from a response, or from the record or list that the parent row reads. */
export function replyOptions(
  fields: readonly DataField[],
  dataType: string | undefined,
  variables: readonly PageValue[] = [],
): DataOption[] {
  if (dataType === 'OBJECT') return wholeRecords(fieldOptions(fields, {}))
  const wish = { leftTypes: dataType || undefined }
  const own = fieldOptions(fields, wish)
  const ofPage = dataType === 'ARRAY' ? [] : valueOptions(variables, wish).filter(({ children }) => !children)
  return ofPage.length ? [...own, { value: '3', label: '变量对象', children: ofPage }] : own
}

/** Only records. They can be selected as a whole, or opened if they contain further records. */
export const wholeRecords = (options: readonly DataOption[]): DataOption[] =>
  options.flatMap((option): DataOption[] => {
    const { dataType, compName, children, child = children as DataField[] | undefined } = option
    const isRecord = dataType === 'OBJECT' && !(compName && children)
    if (!isRecord && !children) return []
    const inside = wholeRecords(children ?? fieldOptions(child ?? [], {}))
    if (isRecord) return [{ ...option, child, children: inside.length ? inside : undefined, isWhole: true }]
    return inside.length ? [{ ...option, children: inside }] : []
  })

/** A copy of a list element without its values. */
export const blankCopy = ({ children, ...row }: ParamRow): ParamRow => ({
  ...row,
  id: genUniqueId(),
  assignType: null,
  rightValue: [],
  rightName: '',
  rightValueI18n: undefined,
  ...(children && { children: children.map(blankCopy) }),
})
