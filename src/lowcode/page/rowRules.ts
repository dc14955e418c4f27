import { idOf, mergedRows, type Row, type RowRules } from '../values/mergedRows'
import { isEmpty, isSameValue } from '../values/paths'
import { claimsAt, forgetClaims, ownAt, putClaim, type Place } from './claims'
import type { Draft } from './drafts'
import type { PageInterface } from './pageInterface'
import { valueAt } from './places'
import { isEvent, productOf, taps } from './products'
import { isSentByTap } from './sentByTaps'
import { isRefusedAfter, toSaveOn, unsentOn } from './unsent'

/**
 * Which changes stay in the rows of a list that is loaded again. `isSame`: it was asked for the same, and not by an event.
 * `isChosen`: a choice on another page decides about the rows, and only text stays in them.
 */
export function rulesFor(page: PageInterface, list: Place, isSame: boolean, isChosen = false): RowRules {
  return {
    // After a refused save, only the text stays, beside the new version.
    isHeld: ({ id }) =>
      !isChosen &&
      toSaveOn(page, [...list, String(id)]).some(
        one => one.place.length > list.length + 1 && !isRefusedAfter(page, one),
      ),
    stays({ id }, key, isNews) {
      const row = [...list, String(id)]
      const place = key === undefined ? row : [...row, key]
      // Such as an amount with the price of before.
      if (isChosen && unsentOn(page, row).some(({ doer }) => doer.isFollowing)) return false
      if (toSaveOn(page, place).length) return true
      // What no tap sends any more is as the platform says.
      return isSame && !isNews && isSentByTap(page, place)
    },
  }
}

const hasIds = (rows: unknown): rows is readonly Row[] =>
  Array.isArray(rows) && rows.every(row => !isEmpty(row?.id))

/** Puts what was changed in the rows of a list into the new ones, unless a tap has read other rows. */
export function mergeRows(page: PageInterface, one: Draft) {
  // New rows that were saved without an id have got one since.
  const { value: told, saved = told } = productOf(page, one) ?? {}
  const shown = valueAt(page, one.place)
  const now = one.rows ?? one.value
  const isRead = one.source !== taps && ownAt(page, one.place).some(({ answer }) => answer)
  const isList = one.place[2] === 'data' && !one.lacks && !one.goesOn && !isRead
  if (!isList || !hasIds(told) || !hasIds(saved) || !hasIds(shown) || !hasIds(now)) return
  const rules = rulesFor(page, one.place, !isEvent(one.source))
  const isFound = (row: Row) => now.some(other => idOf(other) === idOf(row))
  const isLost = (row: Row, index: number) =>
    !isFound(row) && !isSameValue(row, told[index]) && rules.stays(row, undefined, true)
  // Which rows there are is up to a tap that has changed that, until the platform has done the same. Text whose row is gone
  // stays, and the whole list with it.
  const isFollowed = [saved, now].some(rows => isSameValue(rows.map(idOf), shown.map(idOf)))
  if (!isFollowed || shown.some(isLost)) return
  one.rows = now
  one.value = mergedRows(told, now, shown, rules)
}

/** Call this when a list has got new rows: what the member has entered is still theirs where it is still there. */
export function keepClaims(page: PageInterface, list: Place, before: readonly Row[], after: readonly Row[]) {
  const claims = claimsAt(page, list).filter(({ place }) => {
    const [card, field] = place.slice(list.length)
    const [old, row] = [before, after].map(rows => rows.find(one => idOf(one) === String(card)))
    return old && row && isSameValue(old[String(field)], row[String(field)])
  })
  forgetClaims(page, list)
  claims.forEach(one => putClaim(page, one))
}
