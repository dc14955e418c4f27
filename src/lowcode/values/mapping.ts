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

/** What rows take their values from. */
export interface MappingContext extends DataContext {
  /** Of the page that a list asks for. */
  pagination?: Pagination
  /** Where the target's present value lies, when it is not in the context itself. */
  oldData?: { data: unknown; assignType: ReadingMode }
}

const profileOf = ({ profile = pageProfile }: DataContext) => profile

const hasChildren = ({ children }: ParamRow) => Boolean(children?.length)
const isStructure = ({ dataType }: ParamRow) => dataType === 'OBJECT' || dataType === 'ARRAY'
/** Given, and neither an empty text nor an empty list. */
const isGiven = (value: any) => value !== undefined && value !== null && value.length !== 0

const read = (context: MappingContext, row: ParamRow, reference: unknown, mode: ReadingMode) =>
  getDataObjectValue(
    { ...context, currentCompUid: row.currentCompUid ?? context.currentCompUid },
    reference,
    mode,
  )

/** What a row's target holds now. It lies on the page, also while the sources lie in a reply. */
function presentValue(context: MappingContext, row: ParamRow) {
  const { oldData } = context
  return oldData?.data && oldData.assignType
    ? read({ ...context, data: oldData.data }, row, row.code, oldData.assignType)
    : read(context, row, row.code, 'selfData')
}

/** The children's values under their codes, without the empty ones that nobody asked to be empty. */
function recordOf(children: readonly ParamRow[], valueOf: (child: ParamRow) => unknown) {
  const record: Record<string, unknown> = {}
  for (const child of children) {
    const value = valueOf(child)
    if (!isEmpty(value) || child.assignType === assignTypes.empty) record[String(child.code)] = value
  }
  return record
}

/** Fields of a list's elements that nobody assigned are not there: what lies around would get into them. */
const assignedFields = ({ children = [] }: ParamRow): ParamRow[] =>
  children.filter(child => child.assignType || isStructure(child) || child.systemFill)

/** One element per child row, as the rows describe it. */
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

/** The data that a template's children read: the element itself, or the element under the name that they know it by. */
function elementData(template: ParamRow, element: unknown, followsItems: boolean): unknown {
  if (isGiven(template.rightValue))
    return followsItems ? follow(element, (template.rightValue as ValueRef).slice(1)) : element
  for (const child of template.children!) {
    const source = [child, child.children?.[0]].find(row => row && isFromSource(row))
    if (source) return { [String((source.rightValue as ValueRef)[0])]: element }
  }
  return template
}

/** A list that is built from another one, or from the child rows. */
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
  // Nobody has described the elements: they are taken as they are.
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
    // A plain element is all that there is to take.
    if (typeof element !== 'object') return isEmpty(element) ? [] : [element]
    const path = template.rightValue as ValueRef | undefined
    const data = path && path.length > 1 ? { [String(path[0])]: element } : element
    const value = resolveParamValue({ ...context, data }, template, 'outData')
    return isEmpty(value) ? [] : [value]
  })
}

export const isSetUp = ({ assignType, systemFill, children }: ParamRow): boolean =>
  Boolean(assignType || systemFill || children?.some(isSetUp))

/** A list whose elements are the child rows themselves. One that nobody has set up is no element. */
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

/** Updates or deletes the items of the present list that the row's rules pick. */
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

/** The paging and the loop item fill what nobody assigned. */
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

/** The value that a row asks for. */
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
 * What an assignment writes. Where a reply has nothing for it, it is the empty value: else that of the record before would
 * stay, and be saved into this one.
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

/** The values of a mapping by their names. While a list is paged, rows that nobody assigned count too. */
export function buildParams(rows: readonly ParamRow[] | undefined, context: MappingContext) {
  const isPaged = context.pagination?.current !== undefined
  const { buildsUnassigned } = profileOf(context)
  const taken = (rows ?? []).filter(row => isPaged || takesPart(row, buildsUnassigned))
  return Object.fromEntries(taken.map(row => [String(row.code), resolveParamValue(context, row)]))
}
