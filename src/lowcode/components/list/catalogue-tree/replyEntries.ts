import type { ActionEntry, ReturnActions } from '../../../records/actions'
import { assignTypes, type ParamRow } from '../../../records/params'
import type { ValueRef } from '../../../records/references'
import type { TreeEntry } from '../../../records/trees'
import { resolveParamValue, type MappingContext } from '../../../values/mapping'
import { follow } from '../../../values/paths'

/**
 * The assignment in the actions after loading. It tells where the response contains the entries and how their fields
 * are named.
 */
function mappingOf({ success = [] }: ReturnActions = {}): ParamRow | undefined {
  const setVal = success
    .filter((action: ActionEntry) => 'type' in action && action.type === 'setVal')
    .at(-1) as { setConfig?: (ParamRow | { paramMaps: ParamRow[] })[] } | undefined
  const last = setVal?.setConfig?.at(-1)
  const row = last && 'paramMaps' in last ? last.paramMaps.at(-1) : last
  // The tree merges new entries itself, so the assignment must return only the new ones.
  return row?.assignType === assignTypes.listBefore ? { ...row, assignType: assignTypes.fromList } : row
}

const plainListIn = (reply: any): unknown => {
  const data = reply?.data ?? reply
  return Array.isArray(data) ? data : data?.records
}

/** The path to the entries in the response. */
function wayOf(returnActions: ReturnActions | undefined) {
  const source = mappingOf(returnActions)?.rightValue
  return Array.isArray(source) ? (source as ValueRef).slice(1) : undefined
}

/** The part of a response that should be the list of entries. */
export function listIn(reply: unknown, returnActions: ReturnActions | undefined): unknown {
  const way = wayOf(returnActions)
  return way ? follow(reply, way) : plainListIn(reply)
}

/** Converts a response to tree entries. */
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

/** Wraps a single record as if it were a list response, so that the same mapping can be used. */
export function replyWith(record: unknown, returnActions: ReturnActions | undefined): unknown {
  const way = wayOf(returnActions) ?? ['data']
  return way.reduceRight<unknown>((inner, step) => ({ [step]: inner }), [record])
}
