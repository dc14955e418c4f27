import { onePer } from '@/commons/utils/onePer'
import type { Row } from '../values/mergedRows'
import { isNow } from '../values/dates'
import { differences, follow, isEmpty, isSameValue } from '../values/paths'
import {
  actsAt,
  claimsAt,
  isTyped,
  forgetClaims,
  openQuestions,
  ownAt,
  pageShowsAgain,
  putClaim,
  type Claim,
  type Place,
} from './claims'
import { chosenAt, type Choice } from './choices'
import { isDrawn } from './commands'
import type { Draft, Opening } from './drafts'
import { isOfRows, isOther, leftAlone } from './leftAlone'
import type { InsertedPage } from './opener'
import type { PageInterface } from './pageInterface'
import { pagesWithin } from './pagesWithin'
import { meets, put, putTogether, valueAt, valuePlace } from './places'
import { isEvent, keyOf, productOf, productsOf, putProduct, scripts, taps } from './products'
import { hasAdded, keepClaims, mergeRows } from './rowRules'
import { isSavedHere, isSentByTap } from './sentByTaps'
import { hasSentSince, hasText, hasUnsent, isLookedAt, isNewest, isSetAfterwards, unsentOn } from './unsent'

/** Compares what a page writes when it opens again with what it wrote last time and with what the member has entered. */

function isNews(page: PageInterface, { lacks, source, place, value }: Draft) {
  const now = valueAt(page, place)
  if (isSameValue(now, value)) return false
  if (isEvent(source)) return true
  // The page may show what a pull has written since, such as older messages. It begins anew, as a pull can go on again.
  const pulled = ['created', scripts].includes(source) && productOf(page, { source: 'pullRefresh', place })
  const known = pulled && isSameValue(pulled.value, now) ? pulled : productOf(page, { source, place })
  if (!lacks) return !known || !isSameValue(known.value, value)
  return !ownAt(page, place).length && (place[0] === 'view' || isSameValue(now, lacks.value))
}

/** Whether a response or a value was made from one of these. */
const isMadeFrom = (unit: readonly Draft[], places: readonly Place[]) =>
  unit.some(({ asked }) => asked.some(place => places.some(other => meets(place, other))))

/** Where another value stood before. */
export const changed = ({ place, value }: Draft, before: unknown) =>
  differences(before, value).map(path => [...place, ...path])

/**
 * What is new in a response. That includes what a tap has set after a save, if it follows from something new, and the buttons
 * that it has hidden, if the platform decides about them. What was saved together with something that has changed is over,
 * too, such as a remark on the last record.
 */
function newsIn(page: PageInterface, unit: readonly Draft[]) {
  const changes = (news: readonly Draft[]) => news.flatMap(one => changed(one, valueAt(page, one.place)))
  // A role or a parameter is the same after a save.
  const told = [...productsOf(page).values()].flatMap(one => (one.isTold ? [one.place] : []))
  const isOver = (one: Draft) =>
    one.place[0] === 'view' &&
    !one.lacks &&
    (one.isTold || isMadeFrom([one], told)) &&
    claimsAt(page, one.place).some(isSetAfterwards)
  const news = unit.filter(one => isNews(page, one) || (isOver(one) && changes([one]).length))
  const places = changes(news)
  const isSavedWith = ({ isSaved, sentWith = [] }: Claim) =>
    isSaved && sentWith.some(place => places.some(other => meets(other, place)))
  // The total that was asked for with it still stands there.
  const isTotal = ({ isFixed, sentAt = 0, answer }: Claim, place: Place, since: number) =>
    isFixed === false && sentAt > since && answer?.asked.some(asked => meets(asked, place))
  const isInUse = ({ place }: Draft) =>
    ownAt(page, place).some(({ sentAt = 0 }) => ownAt(page).some(one => isTotal(one, place, sentAt)))
  const isOld = (one: Draft) =>
    (isEmpty(one.value) || !isInUse(one)) && claimsAt(page, one.place).some(isSavedWith)
  return unit.filter(one => news.includes(one) || isOld(one))
}

/** Whether the value belongs to the member: entered and not sent yet, or read by a tap. */
function isHeld(page: PageInterface, since: number, one: Draft) {
  const { source, place, answer, goesOn, rows } = one
  if (rows || isOfRows(page, one)) return false
  if (place[0] === 'page' && pagesWithin(page).slice(1).some(hasUnsent)) return true
  if (source === taps) {
    // What a tap has read or made from it gives way to everything else that was entered there.
    const readAt = claimsAt(page).find(one => one.answer === answer)?.doer.number
    return ownAt(page, place).some(({ doer }) => doer.number !== readAt)
  }
  // What was chosen on another page, and what a tap has sent since, is newer than this answer.
  const isNewer = ({ doer, sentAt = 0 }: Claim) =>
    (doer.choice && doer.source !== source) || Math.max(doer.number, sentAt) > since
  if (ownAt(page, place).some(isNewer)) return true
  const isNewThere = ({ place: at }: Claim) => {
    const [now, last] = [one, productOf(page, one)].map(all => follow(all?.value, at.slice(place.length)))
    return !isEmpty(now) && !isSameValue(now, last)
  }
  // What a tap has looked up for a list or a stage, such as a scanned article.
  const isLookedUp = (claim: Claim) =>
    isSetAfterwards(claim) &&
    isNewest(page, claim) &&
    (place[2] === 'code'
      ? !claim.isFixed && isSentByTap(page, claim.place) && !isNewThere(claim)
      : hasAdded(page, one))
  if (!isEvent(source) && ownAt(page, place).some(isLookedUp)) return true
  // The first time, the new value includes what the member has added.
  const isFirst = goesOn && !productOf(page, { source, place })
  // An event goes back to the beginning, unless a tap still has to send something that was chosen together with this.
  const isUnsent = ({ doer }: Claim) =>
    !isEvent(source) ||
    unsentOn(page).some(one => one.doer.number === doer.number && isSentByTap(page, one.place))
  return !isFirst && unsentOn(page, place).some(isUnsent)
}

/** Unsent values that are sent together with this one, except those that the same tap has set, such as a row's id. */
function unsentWith(page: PageInterface, place: Place) {
  const acts = claimsAt(page, place).map(({ doer }) => doer.number)
  // A sum of fields that were emptied by hand, or after a save, is no text that has begun.
  const isEmptied = (act: number) =>
    claimsAt(page).some(
      one => one.doer.number === act && !hasText(page, one.place) && (isTyped(one) || one.sentAt),
    )
  const isMeant = (one: Claim) => {
    const {
      doer: { number, isFollowing },
      place: at,
      isAgreed,
    } = one
    return (
      !isLookedAt(one) &&
      (isTyped(one) || isSavedHere(page, at)) &&
      !(isAgreed && hasSentSince(page)) &&
      !(isFollowing && isEmptied(number)) &&
      !acts.includes(number) &&
      hasText(page, at)
    )
  }
  return unsentOn(page).filter(one => isMeant(one) && isSentByTap(page, place, one.place))
}

/** What differs each time, such as a token. Beside a begun text, the newest one counts. */
export const changing = onePer((_: PageInterface) => new Set<string>())

/**
 * Whether a tap has gone on to another record, so that what is new of this one has no place here. Responses that were asked for
 * with the same id are about one record.
 */
function isPassed(page: PageInterface, { own }: Opening, unit: readonly Draft[], news: readonly Draft[]) {
  const asked = unit.map(({ answer }) => String(answer?.asked ?? '')).filter(Boolean)
  const ofRecord = own.filter(one => unit.includes(one) || asked.includes(String(one.answer?.asked)))
  const acts = news.flatMap(({ place }) => actsAt(page, place))
  const isSameId = (one: unknown, other: unknown) => isSameValue(follow(one, ['id']), follow(other, ['id']))
  // A record in one value is news if only its state has changed.
  const isSameAsLast = (one: Draft) =>
    !isNews(page, one) ||
    (isSameId(one.value, productOf(page, one)?.value) && !isSameId(one.value, valueAt(page, one.place)))
  return ofRecord.some(
    one =>
      one.isTold &&
      !isEmpty(one.value) &&
      isOther(page, one) &&
      isSameAsLast(one) &&
      ownAt(page, one.place).some(({ answer }) => answer) &&
      actsAt(page, one.place).some(number => acts.includes(number)),
  )
}

/** Where something really changes, and not only differs each time. */
function changesIn(page: PageInterface, news: readonly Draft[], choice?: Choice) {
  // Filling an empty value or one that was only assumed is no change, nor is what an event takes over from another page.
  // The rows of a list are new already, and so is a sum that goes out with them.
  // What followed from the last choice goes with it.
  const isChange = (one: Draft) =>
    !chosenAt(choice, productOf(page, one)?.asked) &&
    (one.isTold ? productOf(page, one)?.isTold !== false : !isEvent(one.source)) &&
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

/** A response is taken over as a whole or not at all. `kept`: where the page keeps another value than this opening's. */
export function judge(page: PageInterface, opening: Opening, unit: readonly Draft[], kept: Place[]) {
  const { number, choice } = opening
  const news = newsIn(page, unit)
  if (!news.length) return 'taken'
  if (
    isMadeFrom(unit, kept) ||
    isPassed(page, opening, unit, news) ||
    news.some(one => isHeld(page, number, one))
  )
    return 'kept'
  const beside = changesIn(page, news, choice).flatMap(place => unsentWith(page, place))
  if (!beside.length) return 'taken'
  // What was typed since then, and a text about a record that came after the last save.
  const isAboutShown =
    beside.some(({ doer }) => doer.number > number) ||
    news.some(one => ownAt(page, one.place).some(claim => claim.answer && isNewest(page, claim)))
  return isAboutShown ? 'kept' : 'asked'
}

export function takeOver(page: PageInterface, opening: Opening, unit: readonly Draft[]) {
  const news = newsIn(page, unit)
  opening.again.isAwaited ||= news.length > 0
  for (const one of unit) {
    const { source, place, value, rows = value, asked, isTold, goesOn, lacks } = one
    const { before } = productOf(page, one) ?? { before: valueAt(page, place) }
    if (lacks) productsOf(page).delete(keyOf(one))
    else putProduct(page, { source, place, value: rows, before, asked, isTold, goesOn })
  }
  putTogether(page, () => {
    for (const { source, place, value, makesWay, rows } of news) {
      if (rows) keepClaims(page, place, valueAt(page, place) as Row[], value as Row[])
      else if (source !== taps) {
        // What a tap has read for another record is not read again.
        for (const { answer } of claimsAt(page, place)) if (answer) answer.again = undefined
        forgetClaims(page, place, true)
        putClaim(page, { place, doer: pageShowsAgain() })
      }
      put(page, place, value, makesWay)
    }
  })
}

/** Shows what is new. Returns what has changed beside a begun text. */
export function merge(page: PageInterface, opening: Opening, isWhole: boolean): Draft[][] {
  const units = new Map<object, Draft[]>()
  const kept: Place[] = []
  const noteKept = (one: Draft) => isOther(page, one) && kept.push(one.place)
  const isLeft = leftAlone(page, opening.own)
  for (const one of opening.own) {
    // What was chosen, and caches, are written at once.
    if (!one.source || one.place[0] === 'cache') continue
    mergeRows(page, one)
    if ((!one.rows && isLeft(one)) || isMadeFrom([one], kept)) {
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
  for (const unit of units.values()) {
    const verdict = judge(page, opening, unit, kept)
    if (verdict === 'asked') doubtful.push(unit)
    if (verdict === 'taken') takeOver(page, opening, unit)
    unit.forEach(noteKept)
    for (const { place, value } of unit)
      if (place[0] === 'page' && valueAt(page, place) !== value) (value as InsertedPage)?.opener?.forget?.()
  }
  return doubtful
}
