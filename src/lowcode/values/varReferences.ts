/*
 * Keeps reference counts up to date by difference: the old rows are subtracted and the new ones
 * added, so unchanged rows cancel out. The old rows must be those counted before, or the numbers
 * drift. The entries of `varMap` are changed in place, and the same object is returned.
 */
import { assignTypes, type ParamRow } from '../records/params'
import { dataKinds, type VarMap } from '../records/references'

const lists: Record<number, keyof VarMap> = {
  [dataKinds.parameter]: 'paramList',
  [dataKinds.variable]: 'variableConfig',
  [dataKinds.cache]: 'cacheList',
}

/** The rows without children. */
const leaves = (rows: readonly ParamRow[]): ParamRow[] =>
  rows.flatMap(row => (row.children?.length ? leaves(row.children) : [row]))

/** Updates the `referenceCount` of the page's values after a mapping was edited. */
export function countVarReferences(
  oldRows: readonly ParamRow[],
  newRows: readonly ParamRow[],
  varMap: VarMap,
): VarMap {
  function count(rows: readonly ParamRow[], change: 1 | -1) {
    for (const { assignType, rightValue } of leaves(rows)) {
      if (assignType !== assignTypes.reference || !Array.isArray(rightValue)) continue
      const [kind, id] = rightValue as [number, string?]
      const list = lists[Number(kind)]
      // A kind without a list, a missing id or an unknown one leaves the counts alone.
      const target = list && id && varMap[list].find(value => value.id === id)
      if (target) target.referenceCount = (target.referenceCount ?? 0) + change
    }
  }
  count(oldRows, -1)
  count(newRows, 1)
  return varMap
}
