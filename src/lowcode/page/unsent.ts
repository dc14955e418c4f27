import type { EventManage } from '../actions/EventManage'
import type { ParamRow } from '../records/params'
import { sentPlaces } from './asking'
import { claimsAt, nextNumber, type Claim, type Place } from './claims'
import { noteKnown } from './openings'
import type { PageInterface } from './pageInterface'
import { meets, valueAt } from './places'
import { isSentByTap, withParts } from './sentByTaps'

/** What a tap has shown or hidden is sent nowhere. `since`: what was sent later counts, too. */
const isUnsent = ({ doer, answer, sentAt, place: [kind] }: Claim, since: number) =>
  doer.by === 'member' && !answer && !(sentAt && sentAt < since) && kind !== 'view'
/** What the member has entered or chosen on the page, or around a place of it, and not sent since. */
export const unsentOn = (page: PageInterface, around?: Place, since = Infinity) =>
  claimsAt(page, around).filter(claim => isUnsent(claim, since))
/** Whether something waits for a tap that sends it. */
export const hasUnsent = (page: PageInterface) => unsentOn(page).some(({ place }) => isSentByTap(page, place))

let lastSending = 0
const seen = new WeakMap<PageInterface, number>()
/** The member has seen what there is now. */
export const noteSeen = (page: PageInterface) => void seen.set(page, nextNumber())
/** Whether a tap has sent something since, on whichever page. */
export const hasSentSince = (page: PageInterface) => lastSending > (seen.get(page) ?? 0)

/** Sends what a mapping takes from the page. */
export async function whileSent<T extends { isRefused?: boolean }>(
  manage: EventManage,
  rows: readonly ParamRow[],
  send: () => Promise<T>,
): Promise<T> {
  const { page, doer } = manage
  doer.run.hasSent = true
  // What a page sends as it opens, such as a search word, is not saved by that.
  const places = doer.by === 'member' ? sentPlaces(manage, withParts(rows, manage.actions)) : []
  try {
    const answer = await send()
    for (const claim of answer.isRefused ? [] : claimsAt(page))
      if (claim.doer.number <= doer.number && places.some(place => meets(place, claim.place))) {
        claim.sentAt = nextNumber()
        // What was typed is stored by that, and so is a state that this tap has set. The id of a row is only named.
        const isState = claim.isFixed && claim.doer.number === doer.number
        if (isState || claim.isFixed === undefined) noteKnown(page, claim.place, valueAt(page, claim.place))
      }
    return answer
  } finally {
    // Also a refusal may say that what is shown is out of date. What follows from a change is only saved by the way.
    if (doer.by === 'member' && !doer.isFollowing) lastSending = nextNumber()
    if (!hasUnsent(page)) noteSeen(page)
  }
}
