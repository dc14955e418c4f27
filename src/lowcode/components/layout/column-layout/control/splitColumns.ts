/*
 * Rebuilds the child lists and column attributes of a container for a chosen split, changing the
 * given object in place.
 */
import type { CompAttr } from '../../../../records/nodes'

const noSplit = '无分栏'
export const advanced = '高级'
export const columnStyles = [noSplit, '1:1', '1:2', '2:1', '1:1:1', '1:2:1', '1:1:1:1', advanced]

/**
 * '1:2:1' gives 3. '高级' has no colon and gives 1, unless the caller passes a count.
 */
const countOf = (typeVal: string) => (typeVal === noSplit ? 1 : typeVal.split(':').length)

/** Changes the number of columns. Components of removed columns move to the last remaining one. */
export function splitColumns(compAttr: CompAttr, typeVal: string, count = countOf(typeVal)) {
  const { childList = [], childListAttr = [] } = compAttr
  const kept = childList.slice(0, count)
  const lost = childList.slice(count).flat()
  compAttr.typeVal = typeVal
  // With [[a], [b], [c]] and '1:1', kept is [[a], [b]] and lost is [c], so the result is [[a], [b,
  // c]].
  compAttr.childList = Array.from({ length: count }, (_, index) =>
    index === count - 1 ? [...(kept[index] ?? []), ...lost] : (kept[index] ?? []),
  )
  compAttr.childListAttr = Array.from({ length: count }, (_, index) => childListAttr[index] ?? {})
}
