import type { Profile } from '../profile'
import {
  dataKinds,
  wayInto,
  wholeValue,
  type PageValue,
  type ValueRef,
  type VarMap,
} from '../records/references'
import { readCache } from './caches'
import { entryKey, follow, isEmpty } from './paths'

/** The data that references can read. */
export interface DataContext {
  VarMap?: Partial<VarMap>
  /** The values of the components by uid. */
  saasData?: Record<string, any>
  systemList?: readonly PageValue[]
  compConfigData?: unknown
  /** The record of the card or row that the component is in. */
  partVariable?: Record<string, any>
  eventVariable?: unknown
  /** The response of a request. */
  resBody?: unknown
  currentCompUid?: string
  /** The data that a mapping reads in the mode "outData". */
  data?: unknown
  /** The profile of the page. */
  profile?: Profile
}

/** "selfData": references read the page. "outData": they read the `data` of the mapping. */
export type ReadingMode = 'selfData' | 'outData'

/** Finds an entry by its id, or by its code if it has no id. */
export const entryOf = <T extends { id?: unknown; code?: string }>(
  list: readonly T[] | undefined,
  id: unknown,
): T | undefined => list?.find(entry => String(entry.id ?? entry.code) === String(id))

/** The default only applies if nothing was ever written. An emptied value stays empty. */
export const valueOf = (entry: PageValue | undefined) =>
  entry?.value === undefined ? entry?.defaultValue : entry.value

/** A path to the whole value of a component can end with `wholeValue`. */
const withoutMark = (path: ValueRef) => (path.at(-1) === wholeValue ? path.slice(0, -1) : path)
/** A field of a record, or the value itself. */
const partOf = (value: unknown, path: ValueRef) => (path.length ? follow(value, path) : value)

function pageValue(context: DataContext, [kind, ...path]: ValueRef): unknown {
  const { VarMap, saasData } = context
  switch (Number(kind)) {
    case dataKinds.parameter:
      return partOf(valueOf(entryOf(VarMap?.paramList, path[0])), path.slice(1))
    case dataKinds.variable:
      return partOf(valueOf(entryOf(VarMap?.variableConfig, path[0])), path.slice(1))
    case dataKinds.component:
      return follow(saasData, withoutMark(path))
    case dataKinds.currentComponent: {
      const { currentCompUid = '', partVariable } = context
      // Inside a card or stage, the value is in the record of the item.
      const holder = partVariable && currentCompUid in partVariable ? partVariable : saasData
      return follow(holder, [currentCompUid, ...withoutMark(path)])
    }
    case dataKinds.cache: {
      const cache = entryOf(VarMap?.cacheList, path[0])
      return cache && ('value' in cache ? cache.value : readCache(cache))
    }
    case dataKinds.system:
      return entryOf(context.systemList, path[0])?.value
    case dataKinds.loopItem:
      return follow(context.partVariable, wayInto(context.partVariable, path))
    case dataKinds.event:
      return follow(context.eventVariable, path)
    case dataKinds.reply:
      return follow(context.resBody, path)
    case dataKinds.configuration:
      return follow(context.compConfigData, path)
    default:
      return null
  }
}

/** If a value is a list, the next step is only the name of its items, and the first item is used. */
function replyValue(data: unknown, path: ValueRef): unknown {
  let found = data
  for (const step of path) found = Array.isArray(found) ? found[0] : follow(found, [step])
  return found
}

/** Reads the value of a reference. */
export function getDataObjectValue(
  context: DataContext,
  reference: unknown,
  mode: ReadingMode = 'selfData',
): any {
  const path = (Array.isArray(reference) ? reference : [reference]) as ValueRef
  const isPageValue = mode === 'selfData' || Number(path[0]) === dataKinds.variable
  return isPageValue ? pageValue(context, path) : replyValue(context.data, path)
}

/**
 * The value of a single assignment. Unlike elsewhere, an empty value, 0 and false count as missing, so the default
 * replaces them.
 */
export function getAssignValue(
  { assignType, rightValue }: { assignType?: number | null; rightValue?: unknown },
  source: Partial<VarMap> & Pick<DataContext, 'systemList' | 'saasData' | 'partVariable'>,
  isOtherUid?: (key: string) => boolean,
): any {
  if (!assignType || isEmpty(rightValue)) return null
  if (assignType === 1) return rightValue
  const [kind, id, ...field] = rightValue as ValueRef
  const entryValue = (list?: readonly PageValue[]) => {
    const entry = entryOf(list, id)
    return partOf(entry?.value || entry?.defaultValue, field) || ''
  }
  switch (Number(kind)) {
    case dataKinds.parameter:
      return entryValue(source.paramList)
    case dataKinds.variable:
      return entryValue(source.variableConfig)
    case dataKinds.system:
      return entryValue(source.systemList)
    case dataKinds.component:
      return source.saasData ? (source.saasData[entryKey(source.saasData, String(id), isOtherUid)] ?? '') : ''
    case dataKinds.cache:
      return pageValue({ VarMap: source }, [dataKinds.cache, id!]) ?? ''
    case dataKinds.loopItem:
      return follow(source.partVariable, [id!]) || ''
    default:
      return ''
  }
}
