import type { EventManage } from '../actions/EventManage'
import { nextNumber, type Doer, type Place } from './claims'
import type { PageInterface } from './pageInterface'
import { isEmpty, isSameValue } from '../values/paths'
import { meets, valueAt } from './places'
import { noteSeen } from './unsent'

/**
 * What the member chooses on another page is left in a cache for this one. All that follows from it is the member's own
 * act: it is shown at once, and counts as if they had chosen it here.
 */
export interface Choice {
  /**
   * The caches and what was made from them, with the time of the choice. What is typed later comes first. `by`: the other page
   * may only have stored it as it opened, such as a rate.
   */
  made: readonly { place: Place; number: number; by?: Doer['by'] }[]
  /** The member has chosen the same as last time. */
  isSame?: boolean
}

/** Who has written the caches last. All pages share them. */
const writers = new Map<string, Pick<Doer, 'by' | 'number'> & { page?: WeakRef<PageInterface> }>()
function keyAt({ varMap }: PageInterface, [, id]: Place) {
  const { type, name } = varMap.cacheList.find(one => one.id === id) ?? {}
  return `${type} ${name}`
}
/** Call this when a page has written a cache. */
export function noteCache(page: PageInterface, place: Place, { by, number, choice }: Doer, isNew: boolean) {
  // A page that only sets the same value again has chosen nothing.
  if (isNew || by === 'member') writers.set(keyAt(page, place), { by, number, page: new WeakRef(page) })
  if (choice && by === 'page') choice.made = choice.made.filter(one => !meets(one.place, place))
}
export const isChosen = (page: PageInterface, place: Place) =>
  writers.get(keyAt(page, place))?.by === 'member'

const cachesOf = (page: PageInterface) => page.varMap.cacheList.map(({ id }): Place => ['cache', id])
const taken = new WeakMap<PageInterface, { at: number; values: unknown[] }>()
/** The page goes by what was chosen until then. After a reload, nobody knows the caches of then. */
export const noteTaken = (
  page: PageInterface,
  at: number,
  values = cachesOf(page).map(place => valueAt(page, place)),
) => void taken.set(page, { at, values })
/** Call this when a page begins. */
export function noteBegun(page: PageInterface) {
  const begun = nextNumber()
  noteSeen(page, begun)
  noteTaken(page, begun)
}

/** What the member has chosen for this page since then. */
export function choiceFor(page: PageInterface): Choice | undefined {
  const { at = Infinity, values = [] } = taken.get(page) ?? {}
  const caches = cachesOf(page)
  const made = caches.flatMap(place => {
    const { by = 'page', page: from, number = 0 } = writers.get(keyAt(page, place)) ?? {}
    const isEmptied = isEmpty(valueAt(page, place))
    // A page may also empty it as it opens.
    const isForPage = from?.deref() !== page && number > at && (by === 'member' || !isEmptied)
    return isForPage ? [{ place, number, by: isEmptied ? ('page' as const) : by }] : []
  })
  const isSame = made.every(({ place }) => isSameValue(values[caches.indexOf(place)], valueAt(page, place)))
  return made.length ? { made, isSame } : undefined
}
/** After a reload. */
export function restoreChoice(page: PageInterface, { made }: Choice) {
  for (const { place, number, by = 'member' } of made) writers.set(keyAt(page, place), { by, number })
  noteTaken(page, 0, [])
}

const madeAt = (choice?: Choice, places: readonly Place[] = []) =>
  (choice?.made ?? []).filter(one => places.some(place => meets(place, one.place)))
/** When the member has chosen what these places hold. 0 if they have not. */
const chosenAt = (choice?: Choice, places?: readonly Place[]) =>
  Math.max(0, ...madeAt(choice, places).map(({ number }) => number))

/** Who reads these places, while the page opens again. */
export function readerOf(doer: Doer, asked: readonly Place[]): Doer {
  const made = doer.again ? madeAt(doer.choice, asked) : []
  if (!made.length) return doer
  return {
    ...doer,
    by: 'member',
    number: chosenAt(doer.choice, asked),
    again: undefined,
    leavesText: made.every(({ by }) => by === 'page'),
  }
}
export const forChoice = (manage: EventManage, asked: readonly Place[]): EventManage =>
  manage.with({ doer: readerOf(manage.doer, asked) })

/** Something is missing that a page wanted to know as it opened again. A choice then counts once more. */
export function noteFailed(page: PageInterface, { again, choice, number }: Doer) {
  if (again) again.isIncomplete = true
  else if (choice) noteTaken(page, number - 1, [])
}
