import { pageProfile } from '../profile'
import { assignTypes, type ParamRow } from '../records/params'
import { dataKinds, type ValueRef } from '../records/references'
import { getI18nText } from '../texts'
import { evaluateItemRules } from './conditions'
import { formatDate } from './dates'
import { getEmptyValue } from './emptyValues'
import { follow, isEmpty } from './paths'
import { getDataObjectValue, type DataContext, type ReadingMode } from './references'

export interface Pagination {
  current?: number
  pageSize?: number
  [field: string]: unknown
}

/** The data that the rows of a mapping can read. */
export interface MappingContext extends DataContext {
  /** The page number and size of a list's request. */
  pagination?: Pagination
  /** The data with the target's current value, if it is not in the context itself. */
  oldData?: { data: unknown; assignType: ReadingMode }
}

const profileOf = ({ profile = pageProfile }: DataContext) => profile

const hasChildren = ({ children }: ParamRow) => Boolean(children?.length)
const isStructure = ({ dataType }: ParamRow) => dataType === 'OBJECT' || dataType === 'ARRAY'
/** Neither missing nor an empty text or list. */
const isGiven = (value: any) => value !== undefined && value !== null && value.length !== 0

const read = (context: MappingContext, row: ParamRow, reference: unknown, mode: ReadingMode) =>
  getDataObjectValue(
    { ...context, currentCompUid: row.currentCompUid ?? context.currentCompUid },
    reference,
    mode,
  )

/** The current value of the target. It is read from the page, even if the sources are in a response. */
function presentValue(context: MappingContext, row: ParamRow) {
  const { oldData } = context
  return oldData?.data && oldData.assignType
    ? read({ ...context, data: oldData.data }, row, row.code, oldData.assignType)
    : read(context, row, row.code, 'selfData')
}

/** Builds a record from the children's values. Empty values are left out, unless "empty" is what was assigned. */
function recordOf(children: readonly ParamRow[], valueOf: (child: ParamRow) => unknown) {
  const record: Record<string, unknown> = {}
  for (const child of children) {
    const value = valueOf(child)
    if (!isEmpty(value) || child.assignType === assignTypes.empty) record[String(child.code)] = value
  }
  return record
}

/**
 * Fields without an assignment are left out. Otherwise they would get values of the same name from outside the list.
 */
const assignedFields = ({ children = [] }: ParamRow): ParamRow[] =>
  children.filter(child => child.assignType || isStructure(child) || child.systemFill)

/** Builds one item from each child row. */
function elementsOf(children: readonly ParamRow[], valueOf: (child: ParamRow) => unknown) {
  return children.flatMap((child): unknown[] => {
    if (child.dataType === 'OBJECT' && hasChildren(child)) return [recordOf(assignedFields(child), valueOf)]
    if (isStructure(child)) return []
    const value = valueOf(child)
    return isEmpty(value) ? [] : [value]
  })
}

const isFromSource = ({ rightValue, assignType }: ParamRow) =>
  Array.isArray(rightValue) &&
  rightValue.length > 0 &&
  Number(rightValue[0]) !== dataKinds.variable &&
  assignType !== assignTypes.fixed &&
  assignType !== assignTypes.empty

/**
 * The data for the children of a template: the item itself, or the item under the name that their references begin
 * with.
 */
function elementData(template: ParamRow, element: unknown, followsItems: boolean): unknown {
  if (isGiven(template.rightValue))
    return followsItems ? follow(element, (template.rightValue as ValueRef).slice(1)) : element
  for (const child of template.children!) {
    const source = [child, child.children?.[0]].find(row => row && isFromSource(row))
    if (source) return { [String((source.rightValue as ValueRef)[0])]: element }
  }
  return template
}

/** Builds a list from another list, or from the child rows. */
export function resolveArrayParam(
  context: MappingContext,
  row: ParamRow,
  mode: ReadingMode = 'selfData',
): unknown[] {
  const { assignType, children = [] } = row
  if (assignType === assignTypes.childrenBefore || assignType === assignTypes.updateItems)
    return elementsOf(children, child =>
      resolveParamValue({ ...context, oldData: { data: {}, assignType: mode } }, child, mode),
    )
  const source = read(context, row, row.rightValue, mode)
  const template = children[0]
  if (!Array.isArray(source)) return []
  // Without a template, the items are copied as they are.
  if (!template) return source
  return source.flatMap((element): unknown[] => {
    if (template.dataType === 'OBJECT') {
      if (!hasChildren(template)) return []
      const data = elementData(template, element, profileOf(context).followsItems)
      return [
        recordOf(assignedFields(template), child =>
          resolveParamValue({ ...context, data }, child, 'outData'),
        ),
      ]
    }
    // A simple value has no fields that could be mapped.
    if (typeof element !== 'object') return isEmpty(element) ? [] : [element]
    const path = template.rightValue as ValueRef | undefined
    const data = path && path.length > 1 ? { [String(path[0])]: element } : element
    const value = resolveParamValue({ ...context, data }, template, 'outData')
    return isEmpty(value) ? [] : [value]
  })
}

export const isSetUp = ({ assignType, systemFill, children }: ParamRow): boolean =>
  Boolean(assignType || systemFill || children?.some(isSetUp))

/** Builds a list from the child rows. Rows without any assignment are skipped. */
export const resolveArrayChildren = (
  context: MappingContext,
  { children = [] }: ParamRow,
  mode: ReadingMode = 'selfData',
): unknown[] =>
  elementsOf(children.filter(isSetUp), child =>
    child.systemFill && !isEmpty(child.defaultValue)
      ? child.defaultValue
      : resolveParamValue(context, child, mode),
  )

export function resolveObjectParam(
  context: MappingContext,
  row: ParamRow,
  mode: ReadingMode = 'selfData',
): Record<string, unknown> {
  const source = isGiven(row.rightValue)
    ? { context: { ...context, data: read(context, row, row.rightValue, mode) }, mode: 'outData' as const }
    : { context, mode }
  return recordOf(row.children ?? [], child => resolveParamValue(source.context, child, source.mode))
}

/** Updates or deletes the items that match the row's conditions. */
function changedItems(context: MappingContext, row: ParamRow, mode: ReadingMode) {
  const present = presentValue(context, row)
  if (!Array.isArray(present)) return present
  const isPicked = (item: unknown) =>
    evaluateItemRules({ context, rules: row.assignRules, leftItemData: item })
  if (row.assignType === assignTypes.deleteItems) return present.filter(item => !isPicked(item))
  const [built] = resolveArrayParam(context, row, mode)
  const updated = (item: unknown) =>
    profileOf(context).mergesItems && typeof item === 'object' && typeof built === 'object'
      ? { ...item, ...built }
      : built
  return present.map(item => (isPicked(item) ? updated(item) : item))
}

function assignedValue(context: MappingContext, row: ParamRow, mode: ReadingMode): unknown {
  const isObject = row.dataType === 'OBJECT'
  switch (row.assignType) {
    case assignTypes.fixed:
      return profileOf(context).translates && row.rightValueI18n?.i18nKey
        ? getI18nText(row.rightValueI18n)
        : row.rightValue
    case assignTypes.reference:
      return isObject ? resolveObjectParam(context, row, mode) : read(context, row, row.rightValue, mode)
    case assignTypes.empty:
      return getEmptyValue(row.dataType)
    case assignTypes.fromList:
      return resolveArrayParam(context, row, mode)
    case assignTypes.listBefore:
    case assignTypes.childrenBefore: {
      const present = presentValue(context, row)
      return [...resolveArrayParam(context, row, mode), ...(Array.isArray(present) ? present : [])]
    }
    case assignTypes.updateItems:
    case assignTypes.deleteItems:
      return changedItems(context, row, mode)
    default:
      if (!profileOf(context).buildsUnassigned) return systemValue(context, row)
      return isObject ? resolveObjectParam(context, row, mode) : resolveArrayChildren(context, row, mode)
  }
}

/** The value for a row without an assignment: from the loop item or the paging. */
function systemValue({ pagination, partVariable }: MappingContext, row: ParamRow): unknown {
  const code = String(row.code)
  const found = [partVariable?.[code], pagination?.[code]].find(value => !isEmpty(value))
  if (found !== undefined) return found
  if (code === 'size' && pagination?.pageSize) return pagination.pageSize
  return row.systemFill && !isEmpty(row.defaultValue) ? row.defaultValue : getEmptyValue(row.dataType)
}

const typed: Record<string, (value: any, row: ParamRow) => unknown> = {
  DATE: (value, { attrVals }) => formatDate(value, attrVals?.format || 'YYYY-MM-DD HH:mm:ss'),
  TIME: (value, { attrVals }) => formatDate(value, attrVals?.format || 'HH:mm:ss'),
  SHORT_TEXT: value => String(value).slice(0, 500),
  LONG_TEXT: value => String(value).slice(0, 20_000),
  LOGICAL: value => (value === 'true' ? true : value === 'false' ? false : value),
}

/** Computes the value of a row. */
export function resolveParamValue(
  context: MappingContext,
  row: ParamRow,
  mode: ReadingMode = 'selfData',
): unknown {
  const isAssigned =
    row.assignType === assignTypes.empty || isStructure(row) || (row.assignType && isGiven(row.rightValue))
  const value = isAssigned ? assignedValue(context, row, mode) : systemValue(context, row)
  const { dataType = '' } = row
  if (isEmpty(value) || (dataType === 'LOGICAL' && !profileOf(context).buildsUnassigned)) return value
  return typed[dataType]?.(value, row) ?? value
}

/**
 * The value that an assignment writes. If the response has no value, the target is emptied. Otherwise the value of
 * the previous record would stay, and be saved into this one.
 */
export function assignmentValue(context: MappingContext, row: ParamRow, mode: ReadingMode = 'selfData') {
  const readsReply = mode === 'outData' || Number((row.rightValue as ValueRef)?.[0]) === dataKinds.reply
  const isEmptied = row.assignType === assignTypes.reference && readsReply
  return resolveParamValue(context, row, mode) ?? (isEmptied ? getEmptyValue(row.dataType) : undefined)
}

function takesPart(row: ParamRow, buildsUnassigned: boolean) {
  const { dataType, assignType, rightValue } = row
  if (dataType === 'OBJECT') return true
  if (dataType === 'ARRAY')
    return (
      (!assignType && buildsUnassigned) ||
      [6, 7].includes(assignType ?? 0) ||
      assignType === assignTypes.empty ||
      isGiven(rightValue)
    )
  if (assignType === assignTypes.fixed) return Boolean(rightValue)
  return assignType === assignTypes.empty || (assignType === assignTypes.reference && isGiven(rightValue))
}

/** Computes the values of a mapping by name. For a list with paging, this includes rows without an assignment. */
export function buildParams(rows: readonly ParamRow[] | undefined, context: MappingContext) {
  const isPaged = context.pagination?.current !== undefined
  const { buildsUnassigned } = profileOf(context)
  const taken = (rows ?? []).filter(row => isPaged || takesPart(row, buildsUnassigned))
  return Object.fromEntries(taken.map(row => [String(row.code), resolveParamValue(context, row)]))
}
