import { onePer } from '@/commons/utils/onePer'
import { copyOf } from '@/commons/utils/copyOf'
import type { EventManage } from '../actions/EventManage'
import { isEmpty, isSameValue } from '../values/paths'
import type { Place } from './claims'
import type { PageInterface } from './pageInterface'
import { isField, valueAt } from './places'

/** What a page has written on its own, to compare it with what it writes when it opens again: see `openings`. */

/** What a page event or a list has written last. */
export interface Product {
  source: string
  place: Place
  value: unknown
  /** What the member has saved there since. */
  saved?: unknown
  /** The value before that. */
  before?: unknown
  /** The values that it was made from, or that conditions have asked about. */
  asked?: readonly Place[]
  /** It comes from a response, so it may change when something is sent. */
  isTold?: boolean
  /** It builds on the value before that, such as a sum. */
  goesOn?: boolean
}
/** The source of values that taps have read. */
export const taps = 'taps'
/** The source of what the company's scripts have written. */
export const scripts = 'scripts'
/** These events go on from what stands on the page, such as the next ten rows. */
export const isEvent = (source: string) => source === 'pageVisible' || source === 'pullRefresh'

export const keyOf = ({ source, place }: Pick<Product, 'source' | 'place'>) =>
  JSON.stringify([source, ...place])
export const productsOf = onePer((_: PageInterface) => new Map<string, Product>())
export const productOf = (page: PageInterface, at: Pick<Product, 'source' | 'place'>) =>
  productsOf(page).get(keyOf(at))
/** What page events and lists have written there. */
const writtenAt = (page: PageInterface, place: Place) =>
  [...productsOf(page).values()].filter(one => one.source !== taps && String(one.place) === String(place))
/** Whether the value is as the platform has it, such as a field that was touched but not changed. */
export const isAsTold = (page: PageInterface, place: Place) =>
  writtenAt(page, place).some(({ isTold, value }) => isTold && isSameValue(value, valueAt(page, place)))
/** A company's script may change the value itself later, such as the rows of a list. A nested page is no plain value. */
export const putProduct = (page: PageInterface, one: Product) =>
  productsOf(page).set(keyOf(one), one.place[0] === 'page' ? one : { ...one, value: copyOf(one.value) })

/** Call this before the write: the previous value is stored, too. */
export function noteProduct(manage: EventManage, place: Place, value: unknown, more: Partial<Product> = {}) {
  const { page, doer, answer } = manage
  const from = (!doer.isFollowing && doer.source) || (answer?.again && taps)
  if (!from) return doer.run.sent && (place[0] === 'view' || !more.isTold) && noteKnown(page, place, value)
  const known = productOf(page, { source: from, place })
  const now = valueAt(page, place)
  const before = known && isSameValue(known.value, now) ? known.before : now
  putProduct(page, { source: from, place, value, before, ...more })
}
/**
 * The platform has this state now. If a later response differs, that is new. A field is only emptied for the next entry, and
 * a list may have unsent text in other rows.
 */
function noteKnown(page: PageInterface, place: Place, value: unknown) {
  if (isField(page, place) || place[2] === 'data') return
  // So is what was made from a choice.
  const isNext = ({ asked = [] }: Product) => isEmpty(value) && asked.some(([kind]) => kind === 'cache')
  const isKnown = (one: Product) => one.isTold && !isNext(one) && String(one.place) === String(place)
  for (const product of productsOf(page).values()) if (isKnown(product)) product.value = copyOf(value)
}
/** Call this when the platform has a value from here: reading the same later is no news. */
export function noteSaved(page: PageInterface, place: Place, value: unknown) {
  for (const one of productsOf(page).values())
    if (one.isTold && String(one.place) === String(place)) one.saved = copyOf(value)
}
