import { isRecord } from '@/commons/utils/isRecord'
import type { EventManage } from '../actions/EventManage'
import { dataKinds, type ValueRef as Path } from '../records/references'
import type { Row } from '../values/mergedRows'
import { follow, isEmpty, isOfId, isSameValue } from '../values/paths'
import {
  dropOwn,
  isTyped,
  noteOwn,
  ownAt,
  pageItself,
  type Again,
  type Answer,
  type Doer,
  type OwnValue,
  type Place,
} from './claims'
import type { PageInterface } from './pageInterface'
import { isField, isWithin, meets, placeOfReference } from './places'
import { isEvent, productOf, productsOf, taps, type Product } from './products'
import { isSentByTap } from './sentByTaps'
import { unsentOn } from './unsent'

/** What a page writes while it opens again in the background. `merging` decides what of it is shown. */

export interface Draft extends OwnValue, Pick<Product, 'source' | 'isTold' | 'goesOn'> {
  answer?: Answer
  asked: readonly Place[]
  makesWay?: boolean
  /** Where the value has an id. */
  id?: Place
  /** How deep the id lies in the response, or without one the value. */
  depth?: number
  /** It is the id of the record itself. Others lie deeper, such as that of a person whom it names. */
  isOfRecord?: boolean
  /** It is about another record than last time. */
  isNext?: boolean
  /** The page has written the same as last time, and the member has another value there. */
  isReplaced?: boolean
  /** The rows of a list as the platform has them, if `value` also has what was changed in them. */
  rows?: readonly Row[]
  /** What the last opening wrote there, as long as this one has written nothing. */
  lacks?: Product
}
export interface Opening extends Omit<Doer, 'own'> {
  readonly own: Draft[]
  readonly again: Again
}

/** Call this when a list has loaded new rows: forgets what the page has written in the old ones, or to the list with them. */
export function noteRefilled(page: PageInterface, list: Place) {
  const isOld = ({ place, value }: OwnValue | Product) =>
    isWithin(place, list) || (meets(place, list) && follow(value, list.slice(place.length))?.length)
  for (const [key, product] of productsOf(page)) if (isOld(product)) productsOf(page).delete(key)
  dropOwn(openingOf(page), isOld)
}

/** How deep a value lies in the response. Later actions name the response first, its own assignments don't. */
const depthOf = (path: Path) => (Number(path[0]) === dataKinds.reply ? path.length - 1 : path.length)
/**
 * The id that a value is or contains, also if the page has copied it from another one. A record can be read as a whole, but in a
 * field it is a person or a file.
 */
function idIn(
  page: PageInterface,
  own: readonly Draft[],
  { place, value }: Draft,
  path: Path,
): Partial<Draft> {
  const from = placeOfReference(page, path)
  const copied = from && own.find(({ id }) => id && String(id) === String(from))
  if (copied) return { id: place, depth: copied.depth }
  const depth = depthOf(path)
  if (isOfId(path)) return { id: place, depth }
  const isWhole = isRecord(value) && 'id' in value && !isField(page, place)
  if (isWhole) return { id: [...place, 'id'], depth: depth + 1 }
  // Only what goes out again says where the record lies.
  return from || !isSentByTap(page, place) ? {} : { depth }
}

/** Marks the record's own id in a response. Nothing lies higher than that. */
function noteRecord(page: PageInterface, response: readonly Draft[]) {
  const least = Math.min(...response.map(({ depth = Infinity }) => depth))
  for (const one of response) one.isOfRecord = one.id && one.depth === least
  const isNext = response.some(one => {
    if (!one.isOfRecord) return false
    const path = one.id!.slice(one.place.length)
    const id = follow(one.value, path)
    return !isEmpty(id) && !isSameValue(id, follow(productOf(page, one)?.value, path))
  })
  // What was entered for the last record says nothing about the next one.
  for (const one of response) Object.assign(one, { isNext, isChosen: one.isReplaced && !isNext })
}

/** Stores what a background opening writes. `path`: where it was read. */
export function draft(
  { page, doer, answer: given }: EventManage,
  place: Place,
  value: unknown,
  path?: unknown,
  more: Partial<Draft> = {},
) {
  const { own, source = taps } = doer as Opening
  // What is made from a response, such as a sum, belongs to it, unless the member has typed something else.
  const isPart = (one: Draft) => one.answer && more.asked?.some(at => meets(one.place, at))
  const isMade = place[0] !== 'view' && !ownAt(page, place).some(isTyped)
  const answers = new Set(isMade ? own.filter(isPart).map(one => one.answer) : [])
  const answer = given ?? (answers.size === 1 ? [...answers][0] : undefined)
  const known = !isEvent(source) && productOf(page, { source, place })
  // The page begins with 1, but the member has typed 3, or a tap has chosen it: the rest is made from that. If the page has
  // something new, only text that wasn't sent yet stays.
  const isSame = known && isSameValue(known.value, value)
  const entered = isSame ? ownAt(page, place) : unsentOn(page, place).filter(isTyped)
  const isReplaced =
    known &&
    place[0] !== 'view' &&
    entered.some(one => !one.answer && !one.doer.isFollowing && isWithin(place, one.place))
  const written: Draft = { place, value, isKept: true, source, answer, asked: [], isReplaced, ...more }
  if (Array.isArray(path)) Object.assign(written, idIn(page, own, written, path))
  noteOwn(doer as Opening, written)
  noteRecord(page, answer ? own.filter(one => one.answer === answer) : [written])
}
/** A page that opens again keeps what was written last time, where it can't find out anything new. */
export const keepLast = (doer: Doer, isKept: (one: Draft) => unknown) =>
  doer.again && dropOwn(doer as Opening, isKept)
export const running = new WeakMap<PageInterface, Opening>()
/** Who a load belongs to that the page starts on its own. */
export const openingOf = (page: PageInterface): Doer => running.get(page) ?? pageItself(page)
