import { differences, isSameValue } from '../values/paths'
import { claimsAt, ownAt, type Claim, type Place } from './claims'
import type { Draft } from './drafts'
import { isSamePage, type InsertedPage } from './opener'
import type { PageInterface } from './pageInterface'
import { meets, valueAt } from './places'
import { isEvent, productOf, productsOf, scripts, taps } from './products'
import { isSetAfterwards } from './unsent'

/** What of an opening is new on the page. */

function isNews(page: PageInterface, { lacks, source, place, value, isTold }: Draft) {
  const now = valueAt(page, place)
  const isSame =
    place[0] === 'page'
      ? isSamePage(now as InsertedPage, value as InsertedPage, source === taps)
      : isSameValue(now, value)
  if (isSame) return false
  if (isEvent(source)) return true
  // The page may show what a pull has written since, such as older messages. It begins anew, as a pull can go on again.
  const pulled = ['created', scripts].includes(source) && productOf(page, { source: 'pullRefresh', place })
  const known = pulled && isSameValue(pulled.value, now) ? pulled : productOf(page, { source, place })
  if (!lacks)
    return (
      !known ||
      (place[0] === 'view' && isTold && !known.isTold) ||
      ![known.value, known.saved ?? known.value].some(last => isSameValue(last, value))
    )
  return !ownAt(page, place).length && (place[0] === 'view' || isSameValue(now, lacks.value))
}

/** Whether a response or a value was made from one of these. */
export const isMadeFrom = (unit: readonly Draft[], places: readonly Place[]) =>
  unit.some(({ asked }) => asked.some(place => places.some(other => meets(place, other))))

/** Where the page shows another value than this opening has found. */
export const othersIn = (page: PageInterface, { place, value }: Pick<Draft, 'place' | 'value'>): Place[] =>
  differences(valueAt(page, place), value).map(path => [...place, ...path])
export const isOther = (page: PageInterface, one: Pick<Draft, 'place' | 'value'>) =>
  othersIn(page, one).length > 0

/** The ids that change, as the page goes on to another record. */
export const newIds = (page: PageInterface, news: readonly Draft[]) =>
  news.flatMap(one => othersIn(page, one).filter(place => one.isOfRecord && meets(place, one.id!)))

/** Whether it was saved together with one of these values, such as a remark with the id of the last record, or answered then. */
export const isSavedWith = ({ isSaved, sentWith = [], sentAt, answer }: Claim, places: readonly Place[]) => {
  const answered = sentAt && answer && !answer.again ? answer.asked : []
  return [...(isSaved ? sentWith : []), ...answered].some(at => places.some(other => meets(other, at)))
}

/**
 * What is new in a response. That includes what a tap has set after a save, if it follows from something new, and the buttons
 * that it has hidden, if the platform decides about them.
 */
export function newsIn(page: PageInterface, unit: readonly Draft[]) {
  // A role or a parameter is the same after a save.
  const told = [...productsOf(page).values()].flatMap(one => (one.isTold ? [one.place] : []))
  const isOver = (one: Draft) =>
    one.place[0] === 'view' &&
    !one.lacks &&
    (one.isTold || isMadeFrom([one], told)) &&
    claimsAt(page, one.place).some(isSetAfterwards)
  const news = unit.filter(one => isNews(page, one) || isOver(one))
  const ids = newIds(page, news)
  return unit.filter(
    one => news.includes(one) || claimsAt(page, one.place).some(claim => isSavedWith(claim, ids)),
  )
}
