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

/** What a reference may point at. */
export interface DataContext {
  VarMap?: Partial<VarMap>
  /** The values of the page's components, by uid. */
  saasData?: Record<string, any>
  systemList?: readonly PageValue[]
  compConfigData?: unknown
  /** The record of the card or row around the component. */
  partVariable?: Record<string, any>
  eventVariable?: unknown
  /** The reply of an interface. */
  resBody?: unknown
  currentCompUid?: string
  /** What references of a reply's mapping lead through. */
  data?: unknown
  /** That of the page. */
  profile?: Profile
}

/** References point at the page, or into the data that a mapping was handed. */
export type ReadingMode = 'selfData' | 'outData'

/** A value of the page by its id; those without one are known by their code. */
export const entryOf = <T extends { id?: unknown; code?: string }>(
  list: readonly T[] | undefined,
  id: unknown,
): T | undefined => list?.find(entry => String(entry.id ?? entry.code) === String(id))

/** What was never written is what it starts with; a value that was emptied stays empty. */
export const valueOf = (entry: PageValue | undefined) =>
  entry?.value === undefined ? entry?.defaultValue : entry.value

/** The whole value of a component may be named by a step of its own. */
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
      // In a card or stage its record holds the value.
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

/** Where a path of a reply's mapping meets a list, the step names its element: the first one stands for all. */
function replyValue(data: unknown, path: ValueRef): unknown {
  let found = data
  for (const step of path) found = Array.isArray(found) ? found[0] : follow(found, [step])
  return found
}

/** What a reference points at, or nothing. */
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
 * One value for a row. Here an empty value, zero and false count as missing, and the default stands in.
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
