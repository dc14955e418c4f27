import type { EventManage } from '../actions/EventManage'
import { nextNumber, type Doer, type Place } from './claims'
import type { PageInterface } from './pageInterface'
import { meets } from './places'
import { noteSeen } from './unsent'

/**
 * What the member chooses on another page is left in a cache for this one. All that follows from it is the member's own
 * act: it is shown at once, and counts as if they had chosen it here.
 */
export interface Choice {
  /** When the member has chosen. What is typed later comes first. */
  readonly number: number
  /** The caches, and what was made from them. */
  places: readonly Place[]
  /** Something that follows from it is still to be read. */
  isOpen?: boolean
}

/** Who has written the caches last. All pages share them. */
const writers = new Map<string, Pick<Doer, 'by' | 'number'> & { page?: PageInterface }>()
function keyAt({ varMap }: PageInterface, [, id]: Place) {
  const { type, name } = varMap.cacheList.find(one => one.id === id) ?? {}
  return `${type} ${name}`
}
/** Call this when a page writes a cache. */
export function noteCache(page: PageInterface, place: Place, { by, number, choice }: Doer) {
  writers.set(keyAt(page, place), { by, number, page })
  if (choice && by === 'page') choice.places = choice.places.filter(one => !meets(one, place))
}
export const isOfTap = (page: PageInterface, place: Place) => writers.get(keyAt(page, place))?.by === 'member'

const taken = new WeakMap<PageInterface, number>()
/** The page goes by what was chosen until then. */
export const noteTaken = (page: PageInterface, at: number) => void taken.set(page, at)
/** Call this when a page begins, or with the time at which it was left. */
export function noteBegun(page: PageInterface, at = nextNumber()) {
  noteSeen(page, at)
  noteTaken(page, at)
}

/** What the member has chosen for this page since then. */
export function choiceFor(page: PageInterface): Choice | undefined {
  const chosen = page.varMap.cacheList.flatMap(({ id }) => {
    const place = ['cache', id]
    const writer = writers.get(keyAt(page, place))
    const isNew = writer && writer.page !== page && writer.number > taken.get(page)!
    return isNew ? [{ ...writer, place }] : []
  })
  const number = Math.max(...chosen.map(({ number }) => number))
  return chosen.length ? { number, places: chosen.map(({ place }) => place) } : undefined
}
/** After a reload. */
export function restoreChoice(page: PageInterface, { number, places }: Choice) {
  for (const place of places) writers.set(keyAt(page, place), { by: 'member', number })
  noteTaken(page, number - 1)
}

const isChosen = ({ places }: Choice, asked: readonly Place[]) =>
  asked.some(place => places.some(other => meets(place, other)))

/** Who reads these places, while the page opens again. */
export function readerOf(doer: Doer, asked: readonly Place[]): Doer {
  const { again, choice } = doer
  if (!again || !choice || !isChosen(choice, asked)) return doer
  return { ...doer, by: 'member', number: choice.number, again: undefined }
}
export const forChoice = (manage: EventManage, asked: readonly Place[]): EventManage =>
  manage.with({ doer: readerOf(manage.doer, asked) })

/** Something is missing that a page wanted to know as it opened again. */
export function noteFailed({ again, choice }: Doer) {
  if (again) again.isIncomplete = true
  else if (choice) choice.isOpen = true
}
