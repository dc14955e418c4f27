import type { EventManage } from '../actions/EventManage'
import type { ReturnActions } from '../records/actions'
import type { Assignment } from '../records/params'
import { dataKinds, type ValueRef } from '../records/references'
import { follow, isEmpty } from '../values/paths'
import { rowsOf, sourcesOf, targetsOf } from '../values/written'
import type { Place } from './claims'
import type { PageInterface } from './pageInterface'
import { writtenPlaces } from './places'
import { isSentByTap, isTap } from './sentByTaps'
import { hasUnsent } from './unsent'

/** The records that are written about: what goes out from a page belongs to one of them. */

interface Answer {
  outputParams?: readonly Assignment[]
  returnActions?: ReturnActions
}

/** Where an answer brings what goes out with a tap, such as the id of the record that somebody writes about. */
export const broughtToSend = (page: PageInterface, { outputParams, returnActions }: Answer) =>
  writtenPlaces(page, [...rowsOf(outputParams), ...targetsOf(returnActions?.success)]).filter(place =>
    isSentByTap(page, place),
  )

/** The ways into a reply that is read. */
const readPaths = ({ outputParams, returnActions }: Answer): ValueRef[] => [
  ...sourcesOf(rowsOf(outputParams)),
  ...sourcesOf(targetsOf(returnActions?.success).flatMap(target => ('view' in target ? [] : [target])))
    .filter(([kind]) => Number(kind) === dataKinds.reply)
    .map(([, ...path]) => path),
]

/** The first record on a way that has an id. */
function recordOn(reply: unknown, path: ValueRef): unknown {
  const isWhole = path.length === 1 || /^\d+$/.test(String(path.at(-1)))
  const last = path.length - (isWhole ? 0 : 1)
  return Array.from({ length: last + 1 }, (_, end) => follow(reply, [...path.slice(0, end), 'id'])).find(
    id => !isEmpty(id),
  )
}

/** Where a place that is sent has its value from. */
interface Origin {
  /** By service: the record that it has brought last, and the number of whoever it was for. */
  read: Map<object, { id: string; number: number }>
  /** The record that a tap has put in place of those. */
  opened?: string
}
const origins = new WeakMap<PageInterface, Map<string, Origin>>()
function originOf(page: PageInterface, place: Place): Origin {
  const all = origins.get(page) ?? new Map<string, Origin>()
  origins.set(page, all)
  const key = JSON.stringify(place)
  const origin = all.get(key) ?? { read: new Map() }
  all.set(key, origin)
  return origin
}
const idsIn = ({ read }: Origin) => [...read.values()].map(({ id }) => id)
/** The records that the page has read to send something about them. */
export const recordsOn = (page: PageInterface) => [...(origins.get(page)?.values() ?? [])].flatMap(idsIn)

export const openedAt = (page: PageInterface, place: Place) => originOf(page, place).opened
export function noteOpened(page: PageInterface, place: Place, id: string) {
  const origin = originOf(page, place)
  origin.opened = idsIn(origin).includes(id) ? undefined : id
}

/**
 * Whether an answer to the page is about another record than before, while somebody writes about that one: nothing of it is
 * news for them.
 */
export function isOfOther(
  { page, doer, eventType }: EventManage,
  answer: Answer & { service: object },
  reply: unknown,
): boolean {
  const { service } = answer
  const places = broughtToSend(page, answer)
  const id = [...new Set(readPaths(answer).map(path => recordOn(reply, path)))].filter(Boolean).join()
  // Whoever asks for another one wants it.
  if (doer.by === 'member' || isTap(eventType)) {
    if (id) for (const place of places) noteOpened(page, place, id)
    return false
  }
  const isOther = (origin: Origin) => {
    const { read, opened } = origin
    // Several services may fill one place as the page begins.
    const isBeside = !read.has(service) && [...read.values()].some(({ number }) => number === doer.number)
    const before = [opened ?? read.get(service)?.id ?? idsIn(origin)].flat()
    return read.size > 0 && !isBeside && !before.includes(id)
  }
  const near = places.map(place => originOf(page, place))
  const isWrittenAbout = hasUnsent(page)
  if (isWrittenAbout && near.length && near.every(isOther)) return true
  for (const origin of near) {
    if (id) origin.read.set(service, { id, number: doer.number })
    if (!isWrittenAbout) origin.opened = undefined
  }
  return false
}
