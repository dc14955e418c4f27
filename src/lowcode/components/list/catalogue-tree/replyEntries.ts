import type { ActionEntry, ReturnActions } from '../../../records/actions'
import { assignTypes, type ParamRow } from '../../../records/params'
import type { ValueRef } from '../../../records/references'
import type { TreeEntry } from '../../../records/trees'
import { resolveParamValue, type MappingContext } from '../../../values/mapping'
import { follow } from '../../../values/paths'

/** The assignment that tells where a reply has its entries, and what their fields are called there. */
function mappingOf({ success = [] }: ReturnActions = {}): ParamRow | undefined {
  const setVal = success
    .filter((action: ActionEntry) => 'type' in action && action.type === 'setVal')
    .at(-1) as { setConfig?: (ParamRow | { paramMaps: ParamRow[] })[] } | undefined
  const last = setVal?.setConfig?.at(-1)
  const row = last && 'paramMaps' in last ? last.paramMaps.at(-1) : last
  // The tree itself adds what came to what is there.
  return row?.assignType === assignTypes.listBefore ? { ...row, assignType: assignTypes.fromList } : row
}

const plainListIn = (reply: any): unknown => {
  const data = reply?.data ?? reply
  return Array.isArray(data) ? data : data?.records
}

/** The way to the entries, as the mapping names it. */
function wayOf(returnActions: ReturnActions | undefined) {
  const source = mappingOf(returnActions)?.rightValue
  return Array.isArray(source) ? (source as ValueRef).slice(1) : undefined
}

/** What a reply has where its entries should be. */
export function listIn(reply: unknown, returnActions: ReturnActions | undefined): unknown {
  const way = wayOf(returnActions)
  return way ? follow(reply, way) : plainListIn(reply)
}

/** The entries of a reply, as the tree knows them. */
export function getRightValue(
  reply: unknown,
  returnActions: ReturnActions | undefined,
  context: MappingContext,
): TreeEntry[] {
  const mapping = mappingOf(returnActions)
  const found = mapping
    ? resolveParamValue({ ...context, VarMap: {}, partVariable: {}, resBody: reply }, mapping)
    : plainListIn(reply)
  return Array.isArray(found) ? (found as TreeEntry[]) : []
}

/** A reply that lists this one record alone, for the same mapping. */
export function replyWith(record: unknown, returnActions: ReturnActions | undefined): unknown {
  const way = wayOf(returnActions) ?? ['data']
  return way.reduceRight<unknown>((inner, step) => ({ [step]: inner }), [record])
}
