import { within } from '@/commons/utils/calls'
import { t } from '@/commons/texts/i18n'
import type { EventManage } from '../actions/EventManage'
import { wantsToGoOn } from '@/commons/keeping/wantsToGoOn'
import { isEmpty, isSameValue } from '../values/paths'
import {
  answered,
  claimsAt,
  forgetClaims,
  noteOwn,
  openQuestions,
  pageActs,
  pageItself,
  putClaim,
  renew,
  type Answer,
  type Doer,
  type OwnValue,
  type Place,
} from './claims'
import type { InsertedPage } from './opener'
import type { PageInterface } from './pageInterface'
import { pagesWithin } from './pagesWithin'
import { meets, put, putTogether, valueAt } from './places'
import { isSentByTap } from './sentByTaps'
import { hasSentSince, hasUnsent, noteSeen, unsentOn } from './unsent'

/**
 * A page that is seen again, pulled down or loaded anew opens once more out of sight: a three-way merge of what its last
 * opening has written (`Product`), what this one writes (`Draft`), and what the member has entered or chosen since
 * (`Claim`). Only what differs from the last time shows. The README has the rule.
 */

/** What an event of the page, or a list, has written last. */
export interface Product {
  source: string
  place: Place
  value: unknown
  /** What stood there before. */
  before?: unknown
  /** The platform has it so, and may have it otherwise once something was sent. */
  isTold?: boolean
}
/** The source of what taps have read. */
const taps = 'taps'

interface Draft extends OwnValue {
  source: string
  isTold?: boolean
  answer?: Answer
  /** What it was made from. */
  asked: readonly Place[]
  /** It goes on from the value that stood there. */
  goesOn?: boolean
  makesWay?: boolean
  /** So far nothing has come out in place of this one. */
  lacks?: Product
}
interface Opening extends Doer {
  readonly own: Draft[]
}

const products = new WeakMap<PageInterface, Map<string, Product>>()
const keyOf = ({ source, place }: Pick<Product, 'source' | 'place'>) => JSON.stringify([source, ...place])
export function productsOf(page: PageInterface) {
  if (!products.has(page)) products.set(page, new Map())
  return products.get(page)!
}
export const putProduct = (page: PageInterface, product: Product) =>
  void productsOf(page).set(keyOf(product), product)

/** To be called before something is written, as what stood there counts, too. */
export function noteProduct(
  { page, doer, answer }: EventManage,
  place: Place,
  value: unknown,
  isTold = false,
) {
  const from = (!doer.isFollowing && doer.source) || (answer?.again && taps)
  if (!from) return doer.run.hasSent && noteKnown(page, place, value)
  const known = productsOf(page).get(keyOf({ source: from, place }))
  const now = valueAt(page, place)
  const before = known && isSameValue(known.value, now) ? known.before : now
  putProduct(page, { source: from, place, value, before, isTold })
}
/** The platform has this by now: whoever reads something else there has news. */
export function noteKnown(page: PageInterface, place: Place, value: unknown) {
  for (const product of productsOf(page).values())
    if (product.isTold && product.place.length === place.length && meets(product.place, place))
      product.value = value
}
/** A list has other rows: what was written in those before is gone. */
export function noteRefilled(page: PageInterface, place: Place) {
  forgetClaims(page, place)
  const isGone = (one: { place: Place }) => one.place.length >= place.length && meets(one.place, place)
  for (const [key, product] of productsOf(page)) if (isGone(product)) productsOf(page).delete(key)
  const { own } = openingOf(page)
  own.splice(0, own.length, ...own.filter(one => !isGone(one)))
}

/** Writes what the page does as it opens once more. */
export function draft(manage: EventManage, place: Place, value: unknown, more: Partial<Draft> = {}) {
  const { doer, answer } = manage
  const { source = taps } = doer
  noteOwn(doer as Opening, { place, value, isKept: true, source, answer, asked: [], ...more })
}
const running = new WeakMap<PageInterface, Opening>()
/** For whom the page loads something by itself. */
export const openingOf = (page: PageInterface): Doer => running.get(page) ?? pageItself(page)

type Run = (doer: Doer) => unknown

/** Lets these sources write once more. They read the page without what they have written the last time. */
function produce(page: PageInterface, sources: readonly string[], run: Run, isTrial = false) {
  const own: Draft[] = []
  for (const product of productsOf(page).values()) {
    const { source, place, value, before } = product
    // Another page may have put something into a cache since.
    const isOther = place[0] === 'cache' && !isSameValue(valueAt(page, place), value)
    if (sources.includes(source) && !isOther && !own.some(one => meets(one.place, place)))
      own.push({ ...product, value: before, isKept: true, asked: [], lacks: product })
  }
  const opening: Opening = { ...pageActs(), own, again: { lists: new Set(), isTrial }, isSilent: true }
  running.set(page, opening)
  const isDone = Promise.resolve(run(opening)).then(() => answered(page, () => true, opening.again))
  return { opening, isDone, isNewest: () => running.get(page) === opening }
}

function isNews(page: PageInterface, { lacks, source, place, value }: Draft) {
  const now = valueAt(page, place)
  if (isSameValue(now, value)) return false
  if (!lacks)
    return !isSameValue((productsOf(page).get(keyOf({ source, place })) ?? { value: now }).value, value)
  const isMine = claimsAt(page, place).some(({ doer }) => doer.by === 'member')
  return !isMine && (place[0] === 'view' || isSameValue(now, lacks.value))
}

/** What the member has put there is not sent yet, or a tap has read it. */
function isHeld(page: PageInterface, since: number, { source, place, answer, goesOn }: Draft) {
  const claims = claimsAt(page, place)
  if (claims.some(claim => claim.answer?.again && claim.answer !== answer)) return true
  if (place[0] === 'page' && pagesWithin(page).slice(1).some(hasUnsent)) return true
  // Where it comes for the first time, what the member has added lies in it.
  const isFirst = goesOn && !productsOf(page).has(keyOf({ source, place }))
  return isFirst ? claims.some(({ doer }) => doer.number > since) : unsentOn(page, place, since).length > 0
}

/** What goes out with a value and is not sent yet, but for what the same tap has put beside it, such as the id of a row. */
function unsentWith(page: PageInterface, place: Place) {
  const acts = claimsAt(page, place).map(({ doer }) => doer.number)
  return unsentOn(page).filter(one => !acts.includes(one.doer.number) && isSentByTap(page, place, one.place))
}

/** An answer is taken over as a whole, or not at all. `kept`: where the page shows something else than what came out. */
function judge(page: PageInterface, { number }: Opening, unit: readonly Draft[], kept: readonly Place[]) {
  const news = unit.filter(one => isNews(page, one))
  if (!news.length) return 'same'
  const asked = unit.flatMap(one => [...one.asked, ...(one.answer?.asked ?? [])])
  if (asked.some(place => kept.some(other => meets(place, other)))) return 'kept'
  if (news.some(one => isHeld(page, number, one))) return 'kept'
  // A gap that is filled changes nothing that goes out.
  const changes = news.filter(({ place }) => !isEmpty(valueAt(page, place)))
  const beside = changes.flatMap(({ place }) => unsentWith(page, place))
  if (!beside.length) return 'taken'
  const isWrittenSince = beside.some(({ doer }) => doer.number > number)
  const mayAsk = hasSentSince(page) && page.here.isOpen() && !isWrittenSince
  return mayAsk ? 'asked' : 'kept'
}

function takeOver(page: PageInterface, unit: readonly Draft[]) {
  const news = unit.filter(one => isNews(page, one))
  for (const one of unit) {
    const { source, place, value, isTold, lacks } = one
    const { before } = productsOf(page).get(keyOf(one)) ?? { before: valueAt(page, place) }
    if (lacks) productsOf(page).delete(keyOf(one))
    else putProduct(page, { source, place, value, before, isTold })
  }
  putTogether(page, () => {
    for (const { source, place, value, makesWay } of news) {
      if (source !== taps) {
        forgetClaims(page, place, true)
        putClaim(page, { place, doer: pageItself(page) })
      }
      put(page, place, value, makesWay)
    }
  })
}

/** Shows what is new. Answers are what the member is to be asked about first. */
function merge(page: PageInterface, opening: Opening, isWhole: boolean): Draft[][] {
  const units = new Map<object, Draft[]>()
  for (const one of opening.own) {
    const key = one.answer ?? one
    const isOpen = openQuestions(page, place => meets(place, one.place), opening.again).length > 0
    // Such as an id that is emptied before it is read.
    const isBefore = one.lacks ?? (!one.answer && productsOf(page).get(keyOf(one))?.isTold)
    const isUnknown = isBefore && (!isWhole || opening.again?.isIncomplete)
    // Caches are written at once.
    if (!isUnknown && !isOpen && one.place[0] !== 'cache') units.set(key, [...(units.get(key) ?? []), one])
  }
  const kept: Place[] = []
  const doubtful: Draft[][] = []
  for (const unit of units.values()) {
    const verdict = judge(page, opening, unit, kept)
    if (verdict === 'asked') doubtful.push(unit)
    if (verdict === 'same' || verdict === 'taken') takeOver(page, unit)
    for (const { place, value } of unit) {
      if (place[0] !== 'view' && !isSameValue(valueAt(page, place), value)) kept.push(place)
      if (place[0] === 'page' && valueAt(page, place) !== value) (value as InsertedPage)?.opener?.forget?.()
    }
  }
  return doubtful
}

/** Milliseconds after which the rest shows, though a service may still be silent. */
const longestWait = 2000

async function compare(page: PageInterface, { restart }: Ways, sources: readonly string[], run: Run) {
  const { opening, isDone, isNewest } = produce(page, sources, run)
  if (!(await within(isDone, longestWait)) && isNewest()) merge(page, opening, false)
  await isDone
  if (!isNewest()) return false
  let news = merge(page, opening, true)
  // Late answers of earlier openings bring nothing more.
  if (sources.includes('created')) renew(page, pageActs())
  if (news.length) {
    // What is different each time, such as a number for a new form, is no news.
    const next = produce(page, sources, run, true)
    await next.isDone
    if (!next.isNewest()) return false
    const others = next.opening.again?.isIncomplete ? [] : next.opening.own.filter(({ lacks }) => !lacks)
    const isSteady = (one: Draft) =>
      !others.some(other => keyOf(other) === keyOf(one) && !isSameValue(other.value, one.value))
    news = news.filter(unit => judge(page, opening, unit.filter(isSteady), []) === 'asked')
    for (const unit of news) takeOver(page, unit)
  }
  running.delete(page)
  if (news.length && !(await wantsToGoOn(t('lkh.client.lowcode.pageChanged')))) return void restart()
  return true
}

interface Ways {
  /** Opens the page anew, without anything that the member has left on it. */
  restart: () => unknown
  /** Asks once more what a tap has read. */
  repeat: (doer: Doer, answer: Answer) => unknown
}
/** Opens a page once more, and shows what is new: first what the page does by itself, then what taps have read. */
export async function openAgain(page: PageInterface, sources: readonly string[], run: Run, ways: Ways) {
  if (!(await compare(page, ways, sources, run))) return
  const answers = new Set(claimsAt(page).flatMap(({ answer }) => (answer?.again ? [answer] : [])))
  const repeatAll: Run = doer => Promise.all([...answers].map(answer => ways.repeat(doer, answer)))
  if (answers.size) await compare(page, ways, [], repeatAll)
  noteSeen(page)
}
