import type { EventManage } from '../actions/EventManage'
import type { ParamRow } from '../records/params'
import { isBlank } from '../values/paths'
import { sentPlaces } from './asking'
import {
  claimsAt,
  isTyped,
  nextNumber,
  ownAt,
  type Answer,
  type Claim,
  type Doer,
  type Place,
} from './claims'
import { noteHandedOn } from './handedOn'
import { isAsTold, noteSaved } from './products'
import type { PageInterface } from './pageInterface'
import { isField, isWithin, meets, valueAt } from './places'
import { isSavedHere, isSentByTap, withParts } from './sentByTaps'

/** Whether the member has typed or picked this in a field. Ticks, an open tab or a month are only looked at. */
export const isInField = (page: PageInterface, claim: Claim) => isTyped(claim) && isField(page, claim.place)
/** Whether this is text that no tap has sent yet, not even to check it. */
export const isBegun = (page: PageInterface, claim: Claim) =>
  isInField(page, claim) && !claim.answer && !claim.sentAt
/** A month that was turned, a tab that was opened or a ticked row is no text that has begun. */
export const isLookedAt = ({ place }: Claim) =>
  ['currentMonth', 'current-tab-index', 'selectedRowKeys', 'selectedRows'].includes(String(place[2]))
/** Whether something was only asked for with it, such as a price: a tap still has to save it. */
export const isAskedAbout = (page: PageInterface, claim: Claim) =>
  isTyped(claim) && claim.sentWith && !claim.isSaved && isSavedHere(page, claim.place)
/** Whether a field still has something in it. In a card it does as long as its row is there. */
export const hasText = (page: PageInterface, place: Place) =>
  place[2] === 'data' || !isBlank(valueAt(page, place))
/** Whether something that the value was asked for with was emptied since. */
const isEmptied = (page: PageInterface, { answer, doer }: Pick<Claim, 'answer' | 'doer'>) =>
  (answer?.asked ?? [])
    .flatMap(at => ownAt(page, at))
    .some(one => one.doer.number > doer.number && !hasText(page, one.place))
/**
 * The response by which a tap has read it and can do so again, or has found a list with a word or a filter that was not emptied
 * since.
 */
export function foundBy(page: PageInterface, { place, doer, goesOn, ...claim }: Claim): Answer | undefined {
  const answer = goesOn ? goesOn.found : claim.answer
  if (!answer || (answer.again && !goesOn)) return answer
  const isWithRow = answer.asked.some(([, , part]) => part === 'data')
  const isChosen = answer.asked.some(at => ownAt(page, at).some(one => hasText(page, one.place)))
  const isFound = place[2] === 'data' && !isWithRow && isChosen && !isEmptied(page, { answer, doer })
  return isFound ? answer : undefined
}
/** A person who was looked up stays when their number is emptied for the next one. A list shows all then. */
export const isOfLastEntry = (page: PageInterface, claim: Claim) =>
  isEmptied(page, claim) && !Array.isArray(valueAt(page, claim.place))
/**
 * What the member has entered or chosen here and not sent yet, on the whole page or at a place. Hiding is never sent.
 */
export const unsentOn = (page: PageInterface, around?: Place) =>
  claimsAt(page, around).filter(claim => {
    const { doer, answer, sentAt, place } = claim
    const isOpen = doer.by === 'member' && !doer.choice && !answer && !sentAt && place[0] !== 'view'
    const isEntered = doer.isFollowing || isInField(page, claim)
    return isOpen && !(isEntered && !claim.replacesSent && isAsTold(page, place))
  })
/** The same with what something was only asked for with. */
export const toSaveOn = (page: PageInterface, around?: Place) => [
  ...unsentOn(page, around),
  ...claimsAt(page, around).filter(one => isAskedAbout(page, one)),
]
/** Whether the member has entered something that a tap still has to send. */
export const hasUnsent = (page: PageInterface) =>
  toSaveOn(page).some(one => (!isTyped(one) || isInField(page, one)) && isSentByTap(page, one.place))

let lastSent = 0
/** What saves itself as it is entered is no news for its own page. */
let savedItself: { page?: PageInterface; at: number } = { at: 0 }
const seen = new WeakMap<PageInterface, number>()
export const noteSeen = (page: PageInterface, at = nextNumber()) => void seen.set(page, at)
/** When a tap has last sent something, on any page. */
export const lastSentFor = (page: PageInterface) =>
  Math.max(lastSent, savedItself.page === page ? 0 : savedItself.at)
export const hasSentSince = (page: PageInterface) => lastSentFor(page) > (seen.get(page) ?? 0)
const refused = new WeakMap<PageInterface, number>()
export const noteRefused = (page: PageInterface) => void refused.set(page, nextNumber())
/** Whether the platform has refused a save since the page was last read. Its version may be old. */
export const isRefusedSince = (page: PageInterface) => (refused.get(page) ?? 0) > (seen.get(page) ?? 0)
/** Whether the platform has refused a save since this was entered. */
export const isRefusedAfter = (page: PageInterface, { doer }: Claim) => (refused.get(page) ?? 0) > doer.number
/** Call this after a reload: something was sent before it that the page doesn't show yet. */
export function noteBehind(page: PageInterface, at: number) {
  lastSent = Math.max(lastSent, at)
  noteSeen(page, at - 1)
}
/** What a tap has set after it has sent something, such as a hidden button, is on the platform. */
export const isSetAfterwards = ({ sentAt, sentWith }: Claim) => sentAt && !sentWith
/** Whether nothing was sent since, such as for the next record after a save. A refusal can mean that it is out of date. */
export const isNewest = (page: PageInterface, { sentAt, doer }: Claim) =>
  (sentAt ?? doer.number) > lastSentFor(page)

/**
 * The values that a tap sends, `together` with others. Call the returned function once the platform has them. `saves`: not if
 * it only searches.
 */
export function sending(manage: EventManage, rows: readonly ParamRow[], together = rows, saves = true) {
  const { page, doer } = manage
  // A page that sends a search word while it opens has not saved it.
  if (doer.by !== 'member') return () => undefined
  const places = sentPlaces(manage, withParts(rows, manage.actions))
  const sentWith = sentPlaces(manage, together)
  const isSent = ({ place }: Claim) => places.some(sent => meets(sent, place))
  const isSave = saves && !doer.isFollowing
  const isEntered = (one: Claim) =>
    isInField(page, one) || (one.place[2] === 'data' && places.some(sent => isWithin(one.place, sent)))
  const entered = isSave ? ownAt(page).filter(one => isEntered(one) && isSent(one)) : []
  const values = entered.map(({ place }) => [place, valueAt(page, place)] as const)
  return () => {
    for (const [place, value] of values) noteSaved(page, place, value)
    const sent = claimsAt(page).filter(claim => claim.doer.number <= doer.number && isSent(claim))
    // What the same tap has shown and no tap saves, such as a name beside the id.
    const isShownWith = ({ place, doer: { number } }: Claim) =>
      place[0] !== 'view' && !isSavedHere(page, place) && sent.some(({ doer }) => doer.number === number)
    for (const claim of claimsAt(page))
      if (sent.includes(claim) || isShownWith(claim)) {
        claim.sentAt = nextNumber()
        claim.sentWith = sentWith
        claim.isSaved ||= isSave
      }
    if (!doer.isFollowing) noteHandedOn(manage, rows)
  }
}

/**
 * From now on, parts and buttons that were shown or hidden give way to what is new on the platform, and those of this tap to
 * all that it says.
 */
function noteShown(page: PageInterface, { run }: Doer) {
  for (const claim of claimsAt(page)) {
    if (claim.place[0] !== 'view' || claim.sentAt) continue
    claim.sentAt = nextNumber()
    if (claim.doer.run !== run) Object.assign(claim, { sentWith: [], isSaved: true })
  }
}

/** Sends the values of a mapping, and marks them as sent before the response is written. */
export async function whileSent<T extends { isRefused?: boolean }>(
  manage: EventManage,
  rows: readonly ParamRow[],
  send: () => Promise<T>,
  saves = true,
): Promise<T> {
  const { page, doer } = manage
  if (saves) doer.run.sent = sentPlaces(manage, rows)
  if (saves && doer.by === 'member') {
    // Even a refused request can mean that the page is out of date.
    const at = nextNumber()
    if (doer.isFollowing) savedItself = { page, at }
    else {
      lastSent = at
      noteShown(page, doer)
    }
  }
  const noteSent = sending(manage, rows, rows, saves)
  const answer = await send()
  if (!answer.isRefused) noteSent()
  else if (saves && doer.by === 'member' && !doer.isFollowing) noteRefused(page)
  return answer
}
