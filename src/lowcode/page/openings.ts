import { within } from '@/commons/utils/calls'
import { t } from '@/commons/texts/i18n'
import type { EventManage } from '../actions/EventManage'
import { wantsToGoOn } from '@/commons/keeping/wantsToGoOn'
import { onePer } from '@/commons/utils/onePer'
import { differences, isEmpty, isSameValue } from '../values/paths'
import {
  answered,
  claimsAt,
  dropOwn,
  forgetClaims,
  forgetOwn,
  isTyped,
  nextNumber,
  noteOwn,
  openQuestions,
  pageActs,
  pageItself,
  putClaim,
  renew,
  type Again,
  type Answer,
  type Claim,
  type Doer,
  type OwnValue,
  type Place,
} from './claims'
import { choiceFor, chosenAt, noteTaken, type Choice } from './choices'
import { isDrawn } from './commands'
import type { InsertedPage } from './opener'
import type { PageInterface } from './pageInterface'
import { pagesWithin } from './pagesWithin'
import { isField, isWithin, meets, put, putTogether, valueAt, valuePlace } from './places'
import { isEvent, keyOf, productOf, productsOf, putProduct, taps, type Product } from './products'
import { isSentByTap } from './sentByTaps'
import { hasSentSince, hasUnsent, noteSeen, unsentOn } from './unsent'

/** A page that is seen again opens once more in the background. The README has the rule, under "Stale data". */

export interface Draft extends OwnValue, Pick<Product, 'source' | 'isTold' | 'goesOn'> {
  answer?: Answer
  asked: readonly Place[]
  makesWay?: boolean
  /** What the last opening wrote there, as long as this one has written nothing. */
  lacks?: Product
}
type Opening = Omit<Doer, 'own'> & { readonly own: Draft[]; readonly again: Again }

/** Call this when a list gets new rows: forgets what was written in the old ones. */
export function noteRefilled(page: PageInterface, place: Place) {
  forgetClaims(page, place)
  for (const [key, product] of productsOf(page))
    if (isWithin(product.place, place)) productsOf(page).delete(key)
  forgetOwn(openingOf(page), place)
}

/** Whether the member has typed this value, and not only a field in it. */
const isTypedIn = (page: PageInterface, place: Place) =>
  isField(page, place) && claimsAt(page, place).some(one => isTyped(one) && one.place.length <= place.length)
/** Stores what a background opening writes. */
export function draft(manage: EventManage, place: Place, value: unknown, more: Partial<Draft> = {}) {
  const { page, doer, answer } = manage
  const { source = taps } = doer
  const known = !answer && !isEvent(source) && productOf(page, { source, place })
  // The page begins with 1, but the member has typed 3: a sum is made from that.
  if (known && isSameValue(known.value, value) && isTypedIn(page, place)) forgetOwn(doer, place)
  else noteOwn(doer as Opening, { place, value, isKept: true, source, answer, asked: [], ...more })
}
/** A page that opens again keeps what was written last time, where it can't find out anything new. */
export const keepLast = (doer: Doer, isKept: (one: Draft) => unknown) =>
  doer.again && dropOwn(doer as Opening, isKept)
const running = new WeakMap<PageInterface, Opening>()
/** Who a load belongs to that the page starts on its own. */
export const openingOf = (page: PageInterface): Doer => running.get(page) ?? pageItself(page)

interface Step {
  /** They read the page without what they wrote last time. */
  sources: readonly string[]
  run: (doer: Doer) => unknown
  /** It goes on from what the page shows, and would do so twice. */
  goesOn?: boolean
}
/** Undefined if another opening has begun meanwhile. */
async function produce(page: PageInterface, { sources, run }: Step, choice?: Choice, isCheck?: boolean) {
  const own: Draft[] = []
  for (const product of productsOf(page).values()) {
    const { source, place, value, before, goesOn } = product
    // The member has typed it, or another page may have changed the cache since. A fee is not added to what was typed.
    const isOther =
      place[0] === 'cache' ? !isSameValue(valueAt(page, place), value) : !goesOn && isTypedIn(page, place)
    if (sources.includes(source) && !isOther && !own.some(one => meets(one.place, place)))
      own.push({ asked: [], ...product, value: before, isKept: true, lacks: product })
  }
  const isAwaited = isCheck || changing(page).size > 0 || hasSentSince(page)
  const again: Again = { lists: new Set(), isCheck, isAwaited }
  const opening: Opening = { ...pageActs(), own, again, choice, isSilent: true }
  running.set(page, opening)
  const isDone = Promise.resolve(run(opening)).then(() => answered(page, () => true, again))
  const isNewest = () => running.get(page) === opening
  // What has come by then is shown, even if a service has not answered.
  while ((await within(isDone, 2000)) === undefined && isNewest()) merge(page, opening, false)
  return isNewest() ? opening : undefined
}

function isNews(page: PageInterface, { lacks, source, place, value, isTold }: Draft) {
  const now = valueAt(page, place)
  if (isSameValue(now, value)) return false
  if (isEvent(source)) return true
  const known = productOf(page, { source, place })
  // What the platform says for the first time is new, even if the page has always begun with it.
  if (!lacks) return !known || !isSameValue(known.value, value) || (isTold && !known.isTold)
  const isMine = claimsAt(page, place).some(({ doer }) => doer.by === 'member')
  return !isMine && (place[0] === 'view' || isSameValue(now, lacks.value))
}

/** What is new in a response. If it is about another record, that includes the fields of what was sent for the last one. */
function newsIn(page: PageInterface, unit: readonly Draft[]) {
  const news = unit.filter(one => isNews(page, one))
  const isOver = ({ sentWith = [] }: Claim) =>
    sentWith.some(place => news.some(one => meets(one.place, place)))
  return unit.filter(one => news.includes(one) || claimsAt(page, one.place).some(isOver))
}

/** Whether the value belongs to the member: entered and not sent yet, or read by a tap. */
function isHeld(page: PageInterface, since: number, { source, place, answer, goesOn }: Draft) {
  if (place[0] === 'page' && pagesWithin(page).slice(1).some(hasUnsent)) return true
  const claims = claimsAt(page, place)
  if (source === taps) {
    // What a tap has read or made from it gives way to everything else that was entered there.
    const readAt = claimsAt(page).find(one => one.answer === answer)?.doer.number
    return claims.some(({ doer }) => doer.by === 'member' && doer.number !== readAt)
  }
  const isRead = ({ doer, answer }: Claim) => answer?.again || (doer.choice && doer.source !== source)
  if (claims.some(isRead)) return true
  // The first time, the new value includes what the member has added.
  const isFirst = goesOn && !productOf(page, { source, place })
  // A tap may have sent it since, or got a newer answer.
  const isNewer = ({ doer, sentAt = 0 }: Claim) =>
    (isFirst || doer.by === 'member') && Math.max(doer.number, sentAt) > since
  const isUnsent = ({ place }: Claim) => !isEvent(source) || isSentByTap(page, place)
  return claims.some(isNewer) || (!isFirst && unsentOn(page, place).some(isUnsent))
}

/** Unsent values that are sent together with this one, except those that the same tap has set, such as a row's id. */
function unsentWith(page: PageInterface, place: Place) {
  const acts = claimsAt(page, place).map(({ doer }) => doer.number)
  const hasText = (at: Place) => at[2] === 'data' || !isEmpty(valueAt(page, at))
  // A sum of fields that were emptied by hand, or after a save, is no text that has begun.
  const isEmptied = (act: number) =>
    claimsAt(page).some(one => one.doer.number === act && !hasText(one.place) && (isTyped(one) || one.sentAt))
  const isMeant = ({ doer: { number, isFollowing }, place: at, isAgreed }: Claim) =>
    !(isAgreed && hasSentSince(page)) &&
    !(isFollowing && isEmptied(number)) &&
    !acts.includes(number) &&
    hasText(at)
  return unsentOn(page).filter(one => isMeant(one) && isSentByTap(page, place, one.place))
}

/** Where another value stood before. */
const changed = ({ place, value }: Draft, before: unknown) =>
  differences(before, value).map(path => [...place, ...path])
/** What differs each time, such as a token. Beside a begun text, the newest one counts. */
const changing = onePer((_: PageInterface) => new Set<string>())
/** Whether a response or a value was made from one of these. */
const isMadeFrom = (unit: readonly Draft[], places: readonly Place[]) =>
  unit.some(({ asked }) => asked.some(place => places.some(other => meets(place, other))))
/** A response is taken over as a whole or not at all. `kept`: where the page keeps another value than this opening's. */
function judge(page: PageInterface, { number, choice }: Opening, unit: readonly Draft[], kept: Place[]) {
  const news = newsIn(page, unit)
  if (!news.length) return 'taken'
  // What followed from an earlier choice goes with it.
  const isOld = (one: Draft) => {
    const since = chosenAt(choice, productOf(page, one)?.asked)
    return since && !claimsAt(page, one.place).some(({ doer }) => doer.by === 'member' && doer.number > since)
  }
  if (news.some(isOld)) return 'taken'
  // A tap has gone on to another record, so what is new of this one has no place here.
  const broughtBy = (one: Draft) =>
    claimsAt(page, one.place).flatMap(({ answer, doer }) =>
      answer && doer.by === 'member' ? [doer.number] : [],
    )
  const brought = news.flatMap(broughtBy)
  const isPassed = (one: Draft) =>
    one.isTold &&
    !isEmpty(one.value) &&
    !news.includes(one) &&
    !isSameValue(valueAt(page, one.place), one.value) &&
    broughtBy(one).some(number => brought.includes(number))
  if (isMadeFrom(unit, kept) || unit.some(isPassed) || news.some(one => isHeld(page, number, one)))
    return 'kept'
  // Filling an empty value or one that was only assumed is no change, nor is what an event takes over from another page.
  // The rows of a list are new already, and so is a sum that goes out with them.
  const isChange = (one: Draft) =>
    (one.isTold ? productOf(page, one)?.isTold !== false : !isEvent(one.source)) &&
    !isSentByTap(page, one.place, valuePlace(one.source, 'data'))
  const changes = news
    .filter(isChange)
    .flatMap(one => changed(one, valueAt(page, one.place)))
    .filter(place => !isEmpty(valueAt(page, place)) && !changing(page).has(String(place)))
  const beside = changes.flatMap(place => unsentWith(page, place))
  // What was typed since then belongs to what was shown.
  if (beside.some(({ doer }) => doer.number > number)) return 'kept'
  return beside.length ? 'asked' : 'taken'
}

function takeOver(page: PageInterface, unit: readonly Draft[]) {
  const news = newsIn(page, unit)
  for (const one of unit) {
    const { source, place, value, asked, isTold, goesOn, lacks } = one
    const { before } = productOf(page, one) ?? { before: valueAt(page, place) }
    if (lacks) productsOf(page).delete(keyOf(one))
    else putProduct(page, { source, place, value, before, asked, isTold, goesOn })
  }
  putTogether(page, () => {
    for (const { source, place, value, makesWay } of news) {
      if (source !== taps) {
        forgetClaims(page, place, true)
        putClaim(page, { place, doer: pageActs() })
      }
      put(page, place, value, makesWay)
    }
  })
}

/** Shows what is new. Returns what has changed beside a begun text. */
function merge(page: PageInterface, opening: Opening, isWhole: boolean): Draft[][] {
  const units = new Map<object, Draft[]>()
  for (const one of opening.own) {
    // What was chosen, and caches, are written at once.
    if (!one.source || one.place[0] === 'cache') continue
    const key = one.answer ?? one
    const isOpen = openQuestions(page, place => meets(place, one.place), opening.again).length > 0
    // For example an id that is cleared before it is read.
    const isBefore = one.lacks ?? (!one.answer && productOf(page, one)?.isTold)
    // A list in a closed tab doesn't load, and one that follows a choice is still loading.
    const isLoading = openQuestions(page, place => place[1] === one.source).length > 0
    const isOut = one.source !== 'created' && (isLoading || !isDrawn(page, one.source))
    const isUnknown = isBefore && (!isWhole || (one.lacks && isOut))
    if (!isUnknown && !isOpen) units.set(key, [...(units.get(key) ?? []), one])
  }
  const kept: Place[] = []
  const doubtful: Draft[][] = []
  for (const unit of units.values()) {
    const verdict = judge(page, opening, unit, kept)
    if (verdict === 'asked') doubtful.push(unit)
    opening.again.isAwaited ||= verdict === 'taken' && unit.some(one => isNews(page, one))
    if (verdict === 'taken') takeOver(page, unit)
    for (const { place, value } of unit) {
      if (place[0] !== 'view' && !isSameValue(valueAt(page, place), value)) kept.push(place)
      if (place[0] === 'page' && valueAt(page, place) !== value) (value as InsertedPage)?.opener?.forget?.()
    }
  }
  return doubtful
}

/** What was saved elsewhere is shown beside a begun text, and the member is asked. False: they begin anew. */
async function settle(page: PageInterface, opening: Opening, isWhole: boolean) {
  const changes = merge(page, opening, isWhole)
  if (!changes.length || !hasSentSince(page) || !page.here.isOpen()) return true
  for (const unit of changes) takeOver(page, unit)
  // What follows from them, such as a hint.
  for (const unit of merge(page, opening, isWhole)) takeOver(page, unit)
  const isKept = await wantsToGoOn(t('lkh.client.lowcode.pageChanged'))
  if (isKept) for (const claim of unsentOn(page)) claim.isAgreed = true
  else {
    running.delete(page)
    page.beginAnew()
  }
  return isKept
}
/** Before a tap sends something. False: the member begins anew. */
export async function showNews(page: PageInterface) {
  const opening = running.get(page)
  return !opening?.again.isAwaited || settle(page, opening, false)
}

/** Runs one step again. Undefined if another opening has begun meanwhile. */
async function compare(page: PageInterface, step: Step, choice?: Choice): Promise<Opening | undefined> {
  const opening = await produce(page, step, choice)
  if (!opening) return undefined
  const changes = merge(page, opening, true).flat()
  // Late responses of earlier openings are ignored.
  if (step.sources.includes('created') && !opening.again.isIncomplete) renew(page)
  if (!changes.length || step.goesOn) return opening
  const next = await produce(page, step, undefined, true)
  // What fails each time says nothing about the rest.
  if (!next || (next.again.isIncomplete && !opening.again.isIncomplete)) return next && opening
  for (const one of changes) {
    const other = next.own.find(other => !other.lacks && keyOf(other) === keyOf(one))
    if (other) for (const place of changed(other, one.value)) changing(page).add(String(place))
  }
  return next
}

/** Runs the opening again and shows what is new, step by step. */
export async function openAgain(page: PageInterface, steps: readonly Step[]) {
  const choice = choiceFor(page)
  const begun = nextNumber()
  noteTaken(page, begun)
  let isWhole = steps.some(({ sources }) => sources.includes('created'))
  for (const step of steps) {
    const opening = await compare(page, step, choice)
    if (!opening) return
    isWhole &&= page.here.isOpen() && !opening.again.isIncomplete
    const isKept = settle(page, opening, true)
    // What loads now belongs to the page itself.
    running.delete(page)
    if (!(await isKept)) return
  }
  if (isWhole && !unsentOn(page).some(({ doer }) => doer.number > begun)) noteSeen(page, begun)
}
