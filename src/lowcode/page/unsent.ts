import type { EventManage } from '../actions/EventManage'
import type { ReturnActions } from '../records/actions'
import type { Assignment, ParamRow } from '../records/params'
import { dataKinds, type ValueRef } from '../records/references'
import { follow, isEmpty, isSameValue } from '../values/paths'
import { rowsOf, sourcesOf, targetsOf } from '../values/written'
import { sentPlaces } from './asking'
import { enteredOn, nextNumber, type Claim } from './claims'
import type { PageInterface } from './pageInterface'
import { wholeOf } from './pagesWithin'
import { meets, valueAt, writtenPlaces } from './places'
import { goesOutWith, isSentByTap, isTap, sendingsOf } from './sentByTaps'

/**
 * What the member has put where a tap of the page will send it from, and has not sent since. Who has sent nothing since
 * then finds the page as it was, and none of it ever goes out for another record.
 */
export const unsentOn = (page: PageInterface) =>
  enteredOn(page).filter(
    ({ place, madeFrom }) => isSentByTap(page, place) && !isSameValue(valueAt(page, place), madeFrom),
  )
export const hasUnsent = (page: PageInterface) => wholeOf(page).some(one => unsentOn(one).length > 0)

let lastSending = 0
const seen = new WeakMap<PageInterface, number>()
/** The member has seen what there is now. */
export const noteSeen = (page: PageInterface) => wholeOf(page).forEach(one => seen.set(one, nextNumber()))
/** Whether the page is to stay as the member has left it. */
export const isAsLeft = (page: PageInterface) => hasUnsent(page) && lastSending < (seen.get(page) ?? 0)

/** What has arrived on the platform is no longer the form's alone. */
function noteSent(manage: EventManage, rows: readonly ParamRow[]) {
  const { page, doer } = manage
  const places = sentPlaces(manage, rows)
  const entered = enteredOn(page)
  for (const claim of entered)
    claim.isSent ||= claim.doer.number <= doer.number && places.some(one => meets(one, claim.place))
  const rest = unsentOn(page).filter(({ isSent }) => !isSent)
  // A phone number that a code was asked for is still to go out with the form.
  const isAwaited = ({ place }: Claim) =>
    sendingsOf(page).some(
      sending =>
        goesOutWith(page, sending, place) && rest.some(other => goesOutWith(page, sending, other.place)),
    )
  for (const claim of entered) if (claim.isSent && !isAwaited(claim)) claim.arrived = nextNumber()
}

/** Sends what a mapping takes from the page. */
export async function whileSent<T extends { isRefused?: boolean }>(
  manage: EventManage,
  rows: readonly ParamRow[],
  send: () => Promise<T>,
): Promise<T> {
  manage.doer.run.hasSent = true
  const isByTap = isTap(manage.eventType)
  try {
    const answer = await send()
    if (isByTap && !answer.isRefused) noteSent(manage, rows)
    return answer
  } finally {
    // Also a refusal may say that what is shown is out of date. What is begun from here on is begun after that.
    if (isByTap) lastSending = nextNumber()
    if (isByTap && !hasUnsent(manage.page)) noteSeen(manage.page)
  }
}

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

/** By place: the record that the page has read there, and the one that a tap has put in its place. */
const recordsRead = new WeakMap<PageInterface, Map<string, string[]>>()
/** All records that what is sent from the page may be about. */
export const recordsOn = (page: PageInterface) =>
  [...(recordsRead.get(page)?.values() ?? [])].flat().filter(Boolean)

/**
 * Whether an answer to the page is about another record than before, while somebody writes about that one: nothing of it is
 * news for them.
 */
export function isOfOther({ page, doer, eventType }: EventManage, answer: Answer, reply: unknown): boolean {
  const records = recordsRead.get(page) ?? new Map<string, string[]>()
  recordsRead.set(page, records)
  const places = broughtToSend(page, answer).map(place => JSON.stringify(place))
  const ids = [...new Set(readPaths(answer).map(path => recordOn(reply, path)))].filter(Boolean).join()
  // Whoever asks for another one wants it.
  if (doer.by === 'member' || isTap(eventType)) {
    for (const place of places) if (records.has(place)) records.set(place, [records.get(place)![0]!, ids])
    return false
  }
  const isOther = (place: string) => (records.get(place)?.at(-1) || ids) !== ids
  if (places.length && places.every(isOther) && hasUnsent(page)) return true
  for (const place of places) records.set(place, [ids])
  return false
}
