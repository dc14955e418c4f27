import { computed, shallowRef, type Ref } from 'vue'
import { copyOf } from '@/commons/utils/copyOf'
import { isSameValue } from '../../values/paths'
import { mergedRows, type RowRules } from '../../values/mergedRows'
import type { LeftList } from './leftLists'
import type { ListRecord } from './useInterfaceBinding'

export interface ChangedRow {
  /** Index in the whole list. */
  at: number
  row: ListRecord
  /** The record as the list's own actions have left it. */
  origin: ListRecord
}

/** Called when a row is shown again. `isAsTold`: as the platform has it, and the member had changed nothing in it. */
export type Recalled = (before: ListRecord, after: ListRecord, isAsTold?: boolean) => void

const changesOf = ({ row, origin }: ChangedRow) =>
  Object.fromEntries(Object.entries(row).filter(([key, value]) => !isSameValue(value, origin[key])))

/**
 * Keeps edited rows of a list when it is loaded again, or when the member goes to another page of it. Those edits are
 * shown again on the way back, and actions can read them at any time. `left`: those of before a reload.
 */
export function useChangedRows(
  records: Ref<readonly ListRecord[]>,
  recalled: Recalled = () => undefined,
  left?: LeftList,
) {
  const keyOf = ({ id }: ListRecord, at: number) => String(id ?? `at ${at}`)
  /** Edited rows of other pages. */
  const changed = shallowRef<ReadonlyMap<string, ChangedRow>>(new Map(left?.changed))
  /** The rows that are shown, without edits. */
  let shown = new Map(left?.told?.map((row, index) => [keyOf(row, index), row]))
  let start = left?.start ?? 0
  let question = ''

  function withShownOnes() {
    const all = new Map(changed.value)
    records.value.forEach((row, index) => {
      const at = start + index
      const origin = shown.get(keyOf(row, at))
      if (origin && !isSameValue(origin, row)) all.set(keyOf(row, at), { at, row, origin })
    })
    return all
  }

  return {
    /** For a reload. */
    left: () => ({ changed: [...changed.value], rows: records.value, told: [...shown.values()], start }),
    /** The edited rows of other pages. */
    others: () => [...changed.value.values()],
    /** The current page and the edited rows of other pages. */
    all: computed(() => {
      const others = [...changed.value.values()]
      if (!others.length) return records.value
      const rowsWhere = (test: (other: ChangedRow) => boolean) => others.filter(test).map(({ row }) => row)
      return Object.freeze([
        ...rowsWhere(({ at }) => at < start),
        ...records.value,
        ...rowsWhere(({ at }) => at >= start),
      ])
    }),
    /**
     * Shows another page and restores earlier edits in it. `asked` identifies the search: a different one drops all
     * edits.
     */
    turn(rows: readonly ListRecord[], first: number, asked: string) {
      const known = !question || asked === question ? withShownOnes() : new Map<string, ChangedRow>()
      question = asked
      start = first
      shown = new Map(rows.map((row, index) => [keyOf(row, first + index), row]))
      const next = rows.map((row, index) => {
        const key = keyOf(row, first + index)
        const before = known.get(key)
        if (!before) return row
        known.delete(key)
        const after = { ...row, ...changesOf(before) }
        recalled(before.row, after)
        return after
      })
      changed.value = known
      return next
    },
    /** Further rows of a list with infinite scroll. */
    grow(rows: readonly ListRecord[]) {
      for (const row of rows) shown.set(keyOf(row, shown.size), row)
    },
    /** Call this when the list's own actions have ended, which may change the rows themselves. Later, scripts do so for a tap. */
    setTold: () => void (shown = new Map([...shown].map(([key, row]) => [key, copyOf(row)]))),
    /** The row without edits. Undefined if it was added here. */
    toldOf: (row: ListRecord) => shown.get(String(row.id)),
    /** Shows the same page as the platform has it now. */
    renew(rows: readonly ListRecord[], asked: string, rules: RowRules) {
      const isOther = question && asked !== question
      question = asked
      const isHere = (one: ChangedRow) => rows.some(({ id }) => id === one.row.id)
      // New records can move rows here from another page.
      const moved = [...changed.value.values()].filter(isHere)
      const others = [...changed.value].flatMap(([key, one]): [string, ChangedRow][] => {
        const [row] = mergedRows([one.origin], [one.origin], [one.row], rules)
        // Another search has no place for them.
        return isOther || row === one.origin || isHere(one) ? [] : [[key, { ...one, row: row! }]]
      })
      changed.value = new Map(others)
      const mine = [...records.value, ...moved.map(({ row }) => row)]
      const before = new Map(mine.map(row => [row.id, row]))
      const next = mergedRows([...shown.values(), ...moved.map(({ origin }) => origin)], rows, mine, rules)
      for (const row of next) {
        const mine = before.get(row.id)
        const isUnchanged = mine && isSameValue(mine, shown.get(String(row.id)))
        if (row.id && mine) recalled(mine, row, isUnchanged && rows.includes(row))
      }
      shown = new Map(rows.map((row, index) => [keyOf(row, start + index), row]))
      return next
    },
    /** Takes over rows written by actions and returns those of the current page. */
    takeOver(rows: readonly ListRecord[]) {
      if (!changed.value.size) return rows
      const others = new Map<string, ChangedRow>()
      const own = rows.filter(row => {
        const known = changed.value.get(String(row.id))
        if (known) others.set(String(row.id), { ...known, row })
        return !known
      })
      changed.value = others
      return own
    },
  }
}
