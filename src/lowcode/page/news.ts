import { onePer } from '@/commons/utils/onePer'
import { isNow } from '../values/dates'
import { differences, follow, isEmpty, isSameValue } from '../values/paths'
import { chosenAt, type Choice } from './choices'
import { claimsAt, ownAt, type Claim, type Place } from './claims'
import type { Draft } from './drafts'
import { isSamePage, type InsertedPage } from './opener'
import type { PageInterface } from './pageInterface'
import { meets, valueAt, valuePlace } from './places'
import { isEvent, productOf, productsOf, scripts, taps } from './products'
import { isSentByTap } from './sentByTaps'
import { isSetAfterwards, toSaveOn } from './unsent'

/** What of an opening is new on the page. */

function isNews(page: PageInterface, { lacks, source, place, value }: Draft) {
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
  if (!lacks) return !known || !isSameValue(known.value, value)
  return !ownAt(page, place).length && (place[0] === 'view' || isSameValue(now, lacks.value))
}

/** Whether a response or a value was made from one of these. */
export const isMadeFrom = (unit: readonly Draft[], places: readonly Place[]) =>
  unit.some(({ asked }) => asked.some(place => places.some(other => meets(place, other))))

/** Where another value stood before. */
export const changed = ({ place, value }: Draft, before: unknown) =>
  differences(before, value).map(path => [...place, ...path])

/** The ids that change, as the page goes on to another record. */
export const newIds = (page: PageInterface, news: readonly Draft[], name = /^id$/) =>
  news.flatMap(one =>
    changed(one, valueAt(page, one.place)).filter(place => one.isId || name.test(String(place.at(-1)))),
  )

/**
 * Whether it was saved with one of these ids, such as a remark on the last record. Another value stays beside a text that
 * goes out with it.
 */
function isOfLast(page: PageInterface, { place, value }: Draft, ids: readonly Place[]) {
  const isSavedWith = ({ isSaved, sentWith = [] }: Claim) =>
    isSaved && sentWith.some(at => ids.some(other => meets(other, at)))
  if (!claimsAt(page, place).some(isSavedWith)) return false
  if (isEmpty(value)) return true
  return !toSaveOn(page).some(one => !one.doer.isFollowing && isSentByTap(page, place, one.place))
}

/**
 * What is new in a response. That includes what a tap has set after a save, if it follows from something new, and the buttons
 * that it has hidden, if the platform decides about them.
 */
export function newsIn(page: PageInterface, unit: readonly Draft[]) {
  const changes = (news: readonly Draft[]) => news.flatMap(one => changed(one, valueAt(page, one.place)))
  // A role or a parameter is the same after a save.
  const told = [...productsOf(page).values()].flatMap(one => (one.isTold ? [one.place] : []))
  const isOver = (one: Draft) =>
    one.place[0] === 'view' &&
    !one.lacks &&
    (one.isTold || isMadeFrom([one], told)) &&
    claimsAt(page, one.place).some(isSetAfterwards)
  const news = unit.filter(one => isNews(page, one) || (isOver(one) && changes([one]).length))
  const ids = newIds(page, news)
  return unit.filter(one => news.includes(one) || isOfLast(page, one, ids))
}

/** What differs each time, such as a token. Beside a begun text, the newest one counts. */
export const changing = onePer((_: PageInterface) => new Set<string>())

/** Where something really changes, and not only differs each time. */
export function changesIn(page: PageInterface, news: readonly Draft[], choice?: Choice) {
  // Filling an empty value or one that was only assumed is no change, nor is what an event takes over from another page.
  // The rows of a list are new already, and so is a sum that goes out with them.
  // What followed from the last choice goes with it. Sums follow what they are made from.
  const isChange = (one: Draft) =>
    !chosenAt(choice, productOf(page, one)?.asked) &&
    (one.isTold || one.isCopy || one.source === scripts) &&
    productOf(page, one)?.isTold !== false &&
    !isSentByTap(page, one.place, valuePlace(one.source, 'data'))
  return news
    .filter(isChange)
    .flatMap(one =>
      changed(one, valueAt(page, one.place)).filter(
        place => !isNow(follow(one.value, place.slice(one.place.length))),
      ),
    )
    .filter(place => !isEmpty(valueAt(page, place)) && !changing(page).has(String(place)))
}
