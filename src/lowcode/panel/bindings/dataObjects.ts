import type { ComponentNode } from '../../records/nodes'
import { describedValue } from '../../components/describedValue'
import type { ParamRow } from '../../records/params'
import {
  attributeMark,
  dataKinds,
  dataObjectKinds,
  wholeValue,
  type CacheValue,
  type PageValue,
} from '../../records/references'
import { assignableCompNames, typeCompatibility } from '../../records/typeCompatibility'
import { getLabelText } from '../../texts'
import { collectComponents } from '../../values/nodes'
import { isEmpty } from '../../values/paths'

/** An entry of the list for selecting a reference: a value or a group. */
export interface DataOption {
  /** The part of the reference that this entry stands for. */
  value: string | number
  label: string
  /** The next column. An entry with children can be selected only if `isWhole` is true. */
  children?: DataOption[]
  isWhole?: boolean
  /** The fields of an entry that is selected as a whole. */
  child?: readonly DataField[]
  dataType?: string
  attrVals?: any
  rules?: any
  code?: unknown
  name?: string
  [key: string]: unknown
}

/** A field of a record, a parameter of an event or a field of a response. */
export type DataField = Partial<Omit<ParamRow, 'children'>> & {
  value?: string | number
  label?: string
  /** Any value other than 7 means read-only. */
  rwx?: string | number
  /** Read-only, in the descriptions of components. */
  disabledSetValue?: boolean
  children?: readonly DataField[]
}

export const isWritable = ({ rwx, disabledSetValue }: DataField) =>
  !disabledSetValue && (isEmpty(rwx) || String(rwx) === '7')

export interface Wish {
  /** The required data type, or "BASE" for simple values. */
  leftTypes?: string
  /** The reference is a target for writing, so attributes of components are offered, too. */
  setAttr?: boolean
  useType?: 'all' | 'write'
}

/**
 * Values that are available in addition to the page's data: the record of a card, an event's parameters, a response and
 * the component itself.
 */
export interface Sources {
  partVariable?: readonly DataField[]
  eventVariable?: readonly DataField[]
  resBody?: readonly DataField[]
  currentCompUid?: string
}

export interface Around extends Sources {
  pageInfor: readonly ComponentNode[]
  paramList?: readonly PageValue[]
  variableConfig?: readonly PageValue[]
  cacheList?: readonly CacheValue[]
  /** Empty in the component designer. */
  systemList?: readonly PageValue[]
  compConfigData?: unknown
  /** The kinds of page data to offer. 0 or undefined means all. */
  dynamicWays?: number | readonly number[]
}

const holds = (leftTypes: string, type?: string) =>
  Boolean(type && typeCompatibility[leftTypes]?.includes(type))
const fits = ({ leftTypes }: Wish, type?: string) => !leftTypes || holds(leftTypes, type)

/** Options for parameters, variables and similar values. Fields are referenced by code, all others by id. */
export function valueOptions(
  entries: readonly (PageValue | CacheValue)[],
  wish: Wish,
  isField = false,
): DataOption[] {
  return entries.flatMap((entry): DataOption[] => {
    const { children = [], ...rest } = entry as PageValue
    if (!rest.name) return []
    const option = { ...rest, label: rest.name, value: (isField ? rest.code : (rest.id ?? rest.code)) ?? '' }
    if (rest.dataType === 'OBJECT') {
      const inside = valueOptions(children, wish, true)
      return inside.length || isField ? [{ ...option, children: inside }] : []
    }
    if (!fits(wish, rest.dataType)) return []
    return [children.length ? { ...option, child: children as DataField[] } : option]
  })
}

/** Without a required type, a record is selected as a whole. With one, it opens to show its matching fields. */
export function fieldOptions(fields: readonly DataField[], wish: Wish, prefix = ''): DataOption[] {
  const { leftTypes, useType } = wish
  const offered = useType === 'write' ? fields.filter(isWritable) : fields
  return offered.flatMap((field): DataOption[] => {
    const { children = [], dataType = '', ...rest } = field
    const own = String(rest.code ?? rest.name ?? '')
    const option: DataOption = {
      ...rest,
      dataType,
      label: rest.label ?? own,
      value: prefix ? `${prefix}${rest.value ?? own}` : (rest.value ?? own),
    }
    const whole = { ...option, child: children }
    if (!leftTypes) return [children.length ? whole : option]
    if (leftTypes === 'OBJECT' && holds(leftTypes, dataType))
      return [dataType === 'ARRAY' ? whole : { ...whole, children: fieldOptions(children, wish) }]
    if (holds(leftTypes, 'ARRAY') && ['ARRAY', 'OBJECT_TREE'].includes(dataType)) return [whole]
    if (dataType === 'OBJECT' && children.length) {
      const inside = fieldOptions(children, wish)
      return inside.length ? [{ ...whole, children: inside }] : []
    }
    return holds(leftTypes, dataType) ? [option] : []
  })
}

/** Makes records selectable as a whole and also possible to open. */
export const openRecords = (options: readonly DataOption[]): DataOption[] =>
  options.map((option): DataOption => {
    const { dataType, child, children } = option
    if (children) return { ...option, children: openRecords(children) }
    if (dataType !== 'OBJECT' || !child?.length) return option
    return { ...option, children: openRecords(fieldOptions(child, {})), isWhole: true }
  })

const holdsData = ({ type, compName, compAttr }: ComponentNode) =>
  type === 'form' || assignableCompNames.includes(compName) || Boolean(compAttr.assignableByPage)

function componentOptions(roots: readonly ComponentNode[], wish: Wish): DataOption[] {
  const { leftTypes, setAttr } = wish
  return collectComponents(roots, holdsData, 2).flatMap(({ compName, compAttr }): DataOption[] => {
    const { definedSaaSData: data, definedDynamicCompAttr: attributes, ruleType = 'fieldDetail' } = compAttr
    const detail = describedValue(compAttr)
    const { dataType = '' } = detail
    if (!data && !fits(wish, dataType)) return []
    const described = { dataType, attrVals: detail.attrVals ?? {}, rules: detail.rules ?? '' }
    const option: DataOption = {
      ...described,
      label: getLabelText(compAttr, '<未命名>'),
      value: compAttr.uid,
      compName,
      name: detail.code,
      ruleType,
    }
    if (!data?.length && !attributes?.length) return [option]
    const opens = (type?: string) =>
      !leftTypes || holds(leftTypes, type) || (type === 'OBJECT' && !holds(leftTypes, 'ARRAY'))
    const children = [
      ...fieldOptions((data ?? []) as DataField[], wish).filter(field => opens(field.dataType)),
      ...(setAttr && !data ? [{ ...described, value: wholeValue, label: '值' }] : []),
      ...(setAttr ? fieldOptions(attributes ?? [], wish, attributeMark) : []),
    ]
    if (children.length) return [{ ...option, children }]
    return attributes ? [option] : []
  })
}

const labelOf = (kind: number) => dataObjectKinds.find(({ value }) => value === kind)!.label

/** All values that can be referenced at one place of a page, grouped by kind. */
export function dataObjectOptions(around: Around, wish: Wish = {}): DataOption[] {
  const { dynamicWays = 0, currentCompUid } = around
  const components = componentOptions(around.pageInfor, wish)
  // Cached values are always text.
  const caches = (around.cacheList ?? []).map(cache => ({ dataType: 'LONG_TEXT', ...cache }))
  const wanted = typeof dynamicWays === 'number' ? dynamicWays && [dynamicWays] : dynamicWays
  const ofPage: [number, DataOption[]][] = [
    [dataKinds.parameter, valueOptions(around.paramList ?? [], wish)],
    [dataKinds.component, components],
    [dataKinds.variable, valueOptions(around.variableConfig ?? [], wish)],
    [dataKinds.cache, valueOptions(caches, wish)],
    [dataKinds.system, valueOptions(around.systemList ?? [], wish)],
  ]
  const config = Array.isArray(around.compConfigData) ? (around.compConfigData as DataField[]) : []
  const nearby: [number, DataOption[]][] = [
    [dataKinds.configuration, fieldOptions(config, wish)],
    [dataKinds.reply, fieldOptions(around.resBody ?? [], wish)],
    [dataKinds.event, fieldOptions(around.eventVariable ?? [], wish)],
  ]
  const item: [number, DataOption[]] = [dataKinds.loopItem, fieldOptions(around.partVariable ?? [], wish)]
  const kinds = [...nearby, item, ...ofPage.filter(([kind]) => !wanted || wanted.includes(kind))]
    .filter(([, children]) => children.length)
    .map(([kind, children]): DataOption => ({ value: kind, label: labelOf(kind), children }))

  const current = components.find(({ value }) => value === currentCompUid)
  if (!current) return kinds
  const { dataType, attrVals, children } = current
  const own: DataOption = {
    value: dataKinds.currentComponent,
    label: labelOf(dataKinds.currentComponent),
    dataType,
    attrVals,
    ...(children?.length && { children }),
  }
  const before = kinds.filter(({ value }) => nearby.some(([kind]) => kind === value))
  return [...before, own, ...kinds.slice(before.length)]
}

/** The entries along a reference. Entries that no longer exist are skipped. */
export function optionsAlong(options: readonly DataOption[], path: readonly unknown[]): DataOption[] {
  const found: DataOption[] = []
  let column: readonly DataOption[] | undefined = options
  for (const step of path) {
    const entry: DataOption | undefined = column?.find(({ value }) => String(value) === String(step))
    if (!entry) continue
    found.push(entry)
    column = entry.children
  }
  return found
}

export const namesOf = (options: readonly DataOption[]) => options.map(({ label }) => label).join('/')

/** The entry for a reference. Undefined if any part of the reference no longer exists. */
export function optionAt(options: readonly DataOption[], path: readonly unknown[] | null | undefined) {
  const found = optionsAlong(options, path ?? [])
  return found.length === path?.length ? found.at(-1) : undefined
}

/**
 * True if the referenced value no longer exists. False if its whole kind is not offered here, because it may still be
 * valid.
 */
export function isStale(options: readonly DataOption[], path: readonly unknown[] | null | undefined) {
  const kind = path && path.length > 1 && options.find(({ value }) => value === path[0])
  // Older references to fields in a stage go through the stage, so only completely unknown paths count as stale.
  return Boolean(kind && kind.children && optionsAlong(kind.children, path!.slice(1)).length === 0)
}
