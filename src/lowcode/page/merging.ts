import { onePer } from '@/commons/utils/onePer'
import { optionsOf } from '../components/form/settings'
import type { Row } from '../values/mergedRows'
import { isEmpty } from '../values/paths'
import {
  claimsAt,
  forgetClaims,
  handBack,
  nextNumber,
  openQuestions,
  ownAt,
  pageActs,
  pageShowsAgain,
  putClaim,
  type Claim,
  type Place,
} from './claims'
import { isDrawn } from './commands'
import type { Draft, Opening } from './drafts'
import { isOfRows, leftAlone } from './leftAlone'
import { isMadeFrom, isOther, newIds, newsIn, othersIn } from './news'
import type { InsertedPage } from './opener'
import type { PageInterface } from './pageInterface'
import { pagesWithin } from './pagesWithin'
import { isField, meets, put, putTogether, valueAt, valuePlace, viewPlace } from './places'
import { isEvent, keyOf, productOf, productsOf, putProduct, taps } from './products'
import { keepClaims, mergeRows } from './rowRules'
import { isSentByTap } from './sentByTaps'
import {
  hasText,
  hasUnsent,
  isBegun,
  isInField,
  isLookedAt,
  isNewest,
  isRefusedSince,
  unsentOn,
} from './unsent'

/** Compares what a page writes when it opens again with what it wrote last time and with what the member has entered. */

/** Whether the options of a field would no longer have the chosen one, for example as the member has booked that hour. */
function losesChoice(page: PageInterface, { place, value }: Draft) {
  const uid = String(place[1])
  if (place[0] !== 'attribute' || !Array.isArray(value)) return false
  const keys = optionsOf({ uid }, { options: value }).map(({ key }) => key)
  const chosen = valueAt(page, valuePlace(uid))
  return typeof chosen === 'string' && chosen.split(',').some(key => key && !keys.includes(key))
}

/** Whether the member has typed something there and not sent it. */
const hasBegun = (page: PageInterface, { source, place }: Draft, until = Infinity) =>
  // A pull clears what was searched for.
  (!isEvent(source) || isSentByTap(page, place)) &&
  ownAt(page, place).some(one => isBegun(page, one) && !one.doer.choice && one.doer.number <= until)

/** Whether the value belongs to the member: entered and not sent yet, or read by a tap. */
function isHeld(page: PageInterface, since: number, one: Draft) {
  const { source, place, answer, goesOn, rows } = one
  if (rows || isOfRows(page, one)) return false
  if (place[0] === 'page' && pagesWithin(page).slice(1).some(hasUnsent)) return true
  if (source === taps) {
    // What a tap has read or made from it gives way to everything else that was entered there.
    const readAt = claimsAt(page).find(one => one.answer === answer)?.doer.number
    return ownAt(page, place).some(({ doer }) => doer.number !== readAt) || losesChoice(page, one)
  }
  // What was chosen on another page, and what a tap has sent since, is newer than this answer.
  const isNewer = ({ doer, sentAt = 0 }: Claim) =>
    (doer.choice && doer.source !== source) || Math.max(doer.number, sentAt) > since
  if (ownAt(page, place).some(isNewer)) return true
  // The first time, the new value includes what the member has added.
  const isFirst = goesOn && !productOf(page, { source, place })
  return (
    !isFirst &&
    unsentOn(page, place).some(
      one => isSentByTap(page, one.place) && (!isEvent(source) || isInField(page, one)),
    )
  )
}

/** What the member has entered or chosen and not sent yet, if it would go out with the id of another record now. */
function besideRecord(page: PageInterface, drafts: readonly Draft[]) {
  // Lists are merged row by row.
  const news = newsIn(page, drafts).filter(({ place }) => place[2] !== 'data')
  const ids = newIds(page, news).filter(at => !isEmpty(valueAt(page, at)))
  return unsentOn(page).filter(
    one =>
      !one.doer.isFollowing &&
      !isLookedAt(one) &&
      hasText(page, one.place) &&
      ids.some(id => isSentByTap(page, id, one.place)),
  )
}

/**
 * A response is taken over as a whole, except for begun text, or not at all. "asked": only if something was sent since, and
 * the member is asked whether to keep their text. `kept`: where the page keeps another value than this opening's. `beside`:
 * text about the record that the page has shown.
 */
export function judge(
  page: PageInterface,
  { number }: Opening,
  unit: readonly Draft[],
  kept: Place[] = [],
  beside = besideRecord(page, unit),
) {
  const news = newsIn(page, unit)
  if (!news.length) return 'taken'
  if (isMadeFrom(unit, kept)) return 'kept'
  const held = news.filter(one => isHeld(page, number, one))
  if (held.some(one => !hasBegun(page, one, number))) return 'kept'
  const isSeen = ({ place }: Draft) =>
    isField(page, place) &&
    (valueAt(page, viewPlace(String(place[1]))) as { operator?: string }).operator !== 'hide'
  // What goes out with the text unseen, such as a version number.
  const isBound = (one: Draft) =>
    !isSeen(one) && held.some(({ place }) => isSentByTap(page, place, one.place))
  const ids = newIds(page, news)
  /** The shown record has come after the last save. */
  const isNewer = ids.some(id => ownAt(page, id).some(claim => claim.answer && isNewest(page, claim)))
  if (news.some(one => !held.includes(one) && isBound(one))) {
    if (isRefusedSince(page) || (ids.length && !isNewer)) return 'asked'
    // With a new version number, the member's plan or table would replace what a colleague has added to it.
    if (held.some(({ place }) => ['code', 'columns'].includes(String(place[2])))) return 'kept'
  }
  const texts = beside.filter(({ place }) => news.some(one => isSentByTap(page, one.place, place)))
  if (!texts.length) return 'taken'
  return isNewer || texts.some(({ doer }) => doer.number > number) ? 'kept' : 'asked'
}

/** When the page has last replaced an id. */
const replaced = onePer((_: PageInterface) => new Map<string, { id: Place; at: number }>())
/** Whether the page has gone on to another record since then, and one of these values is its id. */
export const hasGoneOn = (page: PageInterface, places: readonly Place[], since: number) =>
  [...replaced(page).values()].some(({ id, at }) => at > since && places.some(place => meets(place, id)))

export function takeOver(page: PageInterface, unit: readonly Draft[]) {
  const news = newsIn(page, unit)
  for (const id of newIds(page, news))
    if (!isEmpty(valueAt(page, id))) replaced(page).set(String(id), { id, at: nextNumber() })
  for (const one of unit) {
    const { source, place, value, rows = value, asked, isTold, goesOn, lacks } = one
    const { before } = productOf(page, one) ?? { before: valueAt(page, place) }
    if (lacks) productsOf(page).delete(keyOf(one))
    else putProduct(page, { source, place, value: rows, before, asked, isTold, goesOn })
  }
  putTogether(page, () => {
    for (const one of news) {
      const { source, place, value, makesWay, rows } = one
      if (!rows && hasBegun(page, one)) continue
      if (rows) keepClaims(page, place, valueAt(page, place) as Row[], value as Row[])
      else if (source !== taps) {
        // What a tap has read for another record is not read again. Buttons say nothing about that.
        for (const { answer } of claimsAt(page, place))
          if (answer && place[0] !== 'view') answer.again = undefined
        forgetClaims(page, place, true)
        // An event for coming back may lead on.
        putClaim(page, { place, doer: isEvent(source) ? pageActs() : pageShowsAgain() })
      }
      put(page, place, value, makesWay)
    }
  })
}

/**
 * Hands back what the page has read just as it stands there, if all that the response says is the same: one that differs may be
 * about another record. The page has the states of buttons in another form.
 */
function handBackRead(page: PageInterface, read: readonly Draft[]) {
  const compared = read.filter(({ place }) => place[0] !== 'view')
  const others = compared.filter(one => isOther(page, one))
  for (const one of compared) {
    const isSame = !others.some(other =>
      one.answer && other.isTold ? other.answer === one.answer : other === one,
    )
    if (!one.lacks && !one.rows && one.source !== taps && isSame) handBack(page, one.place)
  }
}

/** Shows what is new. Returns what has changed beside a begun text. */
export function merge(page: PageInterface, opening: Opening, isWhole: boolean): Draft[][] {
  const units = new Map<object, Draft[]>()
  const kept: Place[] = []
  const noteKept = (one: Draft) => !one.isChosen && kept.push(...othersIn(page, one))
  const isLeft = leftAlone(page, opening.own)
  // What was chosen, and caches, are written at once.
  const read = opening.own.filter(one => one.source && one.place[0] !== 'cache')
  read.forEach(one => mergeRows(page, one))
  const isLeftOut = (one: Draft) => !one.rows && isOther(page, one) && isLeft(one)
  /** The ids of other records than the one that the page keeps for a begun text. */
  const others = read.filter(
    one => one.isOfRecord && isLeftOut(one) && besideRecord(page, [one]).some(text => isBegun(page, text)),
  )
  const isOfOther = ({ place, answer }: Draft) =>
    place[0] === 'view' && answer && ownAt(page, place).length && others.some(one => one.answer === answer)
  for (const one of read) {
    // It was not asked for this time, as a tap has chosen another tab than this opening.
    const isChosen = (place: Place) => {
      const last = productOf(page, { source: one.source, place })
      return last && isOther(page, last)
    }
    const isUnasked = one.lacks && one.asked.some(isChosen)
    if (isUnasked || isLeftOut(one) || isOfOther(one) || isMadeFrom([one], kept)) {
      noteKept(one)
      continue
    }
    const key = one.answer ?? one
    const isOpen = openQuestions(page, place => meets(place, one.place), opening.again).length > 0
    // For example an id that is cleared before it is read.
    const isBefore = one.lacks ?? (!one.answer && productOf(page, one)?.isTold)
    // A list in a closed tab doesn't load, and one that follows a choice is still loading.
    const isLoading = openQuestions(page, place => place.at(-2) === one.source).length > 0
    const isOut = one.source !== 'created' && (isLoading || !isDrawn(page, one.source))
    const isUnknown = isBefore && (!isWhole || (one.lacks && isOut))
    if (!isUnknown && !isOpen) units.set(key, [...(units.get(key) ?? []), one])
  }
  const doubtful: Draft[][] = []
  const beside = besideRecord(page, [...units.values()].flat())
  for (const unit of units.values()) {
    const verdict = judge(page, opening, unit, kept, beside)
    if (verdict === 'asked') doubtful.push(unit)
    if (verdict === 'taken') takeOver(page, unit)
    unit.forEach(noteKept)
    for (const { place, value } of unit)
      if (place[0] === 'page' && valueAt(page, place) !== value) (value as InsertedPage)?.opener?.forget?.()
  }
  handBackRead(page, read)
  return doubtful
}
