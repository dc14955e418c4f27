import { errorCodeOf } from '../feedback/failure'
import { isSame } from '../utils/copyOf'
import { sendKept, unanswered, type Marked } from './sendOnce'

const decidedAlready = 60302
const changedMeanwhile = 60304

/** Somebody else has decided first, or changed what the member decided on. The page has to show the current state. */
export const cameSecond = (failure: unknown) =>
  [decidedAlready, changedMeanwhile].includes(errorCodeOf(failure) ?? 0)

export function mustWait(isWaiting: boolean) {
  if (!isWaiting) throw { errorCode: decidedAlready }
}
/** Throws if the record has changed since the member saw it. */
export function mustBeAsSeen(seen: unknown, now: unknown) {
  if (!isSame(seen, now)) throw { errorCode: changedMeanwhile }
}

/**
 * Sends a decision on something that others may change or decide, too. `look` reads the current state and throws by
 * `mustWait` or `mustBeAsSeen` if it has changed: then nothing is sent. If the response to an earlier try was lost, the
 * decision is sent again without this check, as the change may be that first try. Its idempotency key prevents a second
 * decision.
 */
export async function sendDecision<W extends object, R>(
  storageKey: string,
  decision: W,
  look: () => Promise<unknown>,
  request: (decision: W & Marked) => Promise<R>,
): Promise<R> {
  if (!isSame(unanswered(storageKey), decision)) await look()
  return sendKept(storageKey, decision, request)
}
