import { errorCodeOf } from '../feedback/failure'
import { isSame } from '../utils/copyOf'
import { sendKept, unanswered, type Marked } from './sendOnce'

const decidedAlready = 60302
const changedMeanwhile = 60304

/** Somebody was faster: has decided, or changed what the member decided on. What stands there now has to show. */
export const cameSecond = (failure: unknown) =>
  [decidedAlready, changedMeanwhile].includes(errorCodeOf(failure) ?? 0)

export function mustWait(isWaiting: boolean) {
  if (!isWaiting) throw { errorCode: decidedAlready }
}
/** What the member went by, and the same as it is now. */
export function mustBeAsSeen(seen: unknown, now: unknown) {
  if (!isSame(seen, now)) throw { errorCode: changedMeanwhile }
}

/**
 * Sends what somebody decides on that others may change or decide, too. `look` reads it once more, and throws by `mustWait`
 * or `mustBeAsSeen`: then nothing is sent. A decision whose answer was lost goes out again without a look, as it may be what
 * has changed it; its mark has it count once.
 */
export async function sendDecision<W extends object, R>(
  place: string,
  decision: W,
  look: () => Promise<unknown>,
  request: (decision: W & Marked) => Promise<R>,
): Promise<R> {
  if (!isSame(unanswered(place), decision)) await look()
  return sendKept(place, decision, request)
}
