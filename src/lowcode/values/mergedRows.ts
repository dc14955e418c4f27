import { isEmpty, isSameValue } from './paths'

export type Row = Readonly<Record<string, any>>
export const idOf = ({ id }: Row) => String(id)

/** Whose changes stay in a list. */
export interface RowRules {
  /** Somebody is writing in the row: all of it stays as it was. */
  isHeld: (row: Row) => boolean
  /** Whether a changed value stays, or without a key a row that was added or deleted. `isNews`: the platform has changed it, too. */
  stays: (row: Row, key?: string, isNews?: boolean) => boolean
}

/** A three-way merge: what was changed in the rows that are `shown`, since the platform has `told` them, is put into those of `now`. */
export function mergedRows(
  told: readonly Row[],
  now: readonly Row[],
  shown: readonly Row[],
  { isHeld, stays }: RowRules,
): Row[] {
  // Nobody knows which row is which.
  if (now.some(({ id }) => isEmpty(id))) return [...now]
  const [before, own] = [told, shown].map(rows => new Map(rows.map(row => [idOf(row), row])))
  return now.flatMap(row => {
    const last = before!.get(idOf(row))
    const mine = own!.get(idOf(row))
    if (mine && isSameValue(mine, last)) return row
    if (mine && isHeld(mine)) return mine
    if (!mine) return last && stays(row, undefined, !isSameValue(row, last)) ? [] : row
    const isKept = ([key, value]: [string, unknown]) =>
      !isSameValue(value, last?.[key]) && stays(row, key, !isSameValue(row[key], last?.[key]))
    const kept = Object.entries(mine).filter(isKept)
    return kept.length ? { ...row, ...Object.fromEntries(kept) } : row
  })
}
