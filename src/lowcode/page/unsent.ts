import type { EventManage } from '../actions/EventManage'
import type { ParamRow } from '../records/params'
import { isSameValue } from '../values/paths'
import { sentPlaces } from './asking'
import { enteredOn, nextNumber, type Claim } from './claims'
import type { PageInterface } from './pageInterface'
import { wholeOf } from './pagesWithin'
import { meets, valueAt } from './places'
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

/** Whether something is to go out with what is unsent, such as a phone number that a code was asked for with the form. */
export function awaitedOn(page: PageInterface) {
  const rest = unsentOn(page).filter(({ isSent }) => !isSent)
  const sendings = sendingsOf(page).filter(sending =>
    rest.some(({ place }) => goesOutWith(page, sending, place)),
  )
  return ({ place }: Claim) => sendings.some(sending => goesOutWith(page, sending, place))
}

/** What has arrived on the platform is no longer the form's alone. */
function noteSent(manage: EventManage, rows: readonly ParamRow[]) {
  const { page, doer } = manage
  const places = sentPlaces(manage, rows)
  const entered = enteredOn(page)
  for (const claim of entered)
    claim.isSent ||= claim.doer.number <= doer.number && places.some(one => meets(one, claim.place))
  const isAwaited = awaitedOn(page)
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
