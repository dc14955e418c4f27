import { idOf, type Row, type RowRules } from '../values/mergedRows'
import { isSameValue } from '../values/paths'
import { claimsAt, forgetClaims, isTyped, putClaim, type Claim, type Place } from './claims'
import type { PageInterface } from './pageInterface'
import { isSentByTap } from './sentByTaps'
import { unsentOn } from './unsent'

/** Which changes stay in the rows of a list that is loaded again. `isSame`: it was asked for the same, and not by an event. */
export function rulesFor(page: PageInterface, list: Place, isSame: boolean): RowRules {
  // Of text that a change has sent, only a price was asked.
  const isAskedAbout = (one: Claim) => isTyped(one) && one.sentAt && !one.isSaved
  const mineAt = (place: Place) => [...unsentOn(page, place), ...claimsAt(page, place).filter(isAskedAbout)]
  return {
    isHeld: ({ id }) => mineAt([...list, String(id)]).some(({ place }) => place.length > 4),
    stays({ id }, key, isNews) {
      const place = [...list, String(id), ...(key === undefined ? [] : [key])]
      if (mineAt(place).length) return true
      // What no tap sends any more is as the platform says.
      return isSame && !isNews && isSentByTap(page, place)
    },
  }
}

/** Call this when a list has got new rows: what the member has entered is still theirs where it is still there. */
export function keepClaims(page: PageInterface, list: Place, before: readonly Row[], after: readonly Row[]) {
  const claims = claimsAt(page, list).filter(({ place: [, , , card, field] }) => {
    const [old, row] = [before, after].map(rows => rows.find(one => idOf(one) === String(card)))
    return old && row && isSameValue(old[String(field)], row[String(field)])
  })
  forgetClaims(page, list)
  claims.forEach(one => putClaim(page, one))
}
