import { errorCodeOf } from '../feedback/failure'
import { memberId } from '../member/signedIn'
import { markFor, readRecords, writeRecord } from './memberRecords'

/** `mark` is the idempotency key: the platform answers a repeated one with its first response, and does nothing again. */
export interface Marked {
  mark: string
}

const name = 'unanswered'
const underWay = new Map<string, Promise<unknown>>()

/**
 * Idempotency keys whose response has arrived, and how to remove each from the device. They stay there for a moment: if
 * the client is closed before the member sees the result, the next tap is a retry.
 */
const over = new Map<string, () => void>()
const seenAfter = 1000
/** Runs `end` when the member has had time to see the result. */
export const whenSeen = (end: () => void) => void setTimeout(end, seenAfter)

/** Everything that was answered so far is done: the same content sent again is a new request. */
export function forgetAnswered() {
  over.forEach(forget => forget())
  over.clear()
}

function forget(member: string, storageKey: string, mark: string) {
  if (readRecords<Marked>(member, name)[storageKey]?.mark === mark) writeRecord(member, name, storageKey)
}

function open<W = object>(member: string, storageKey: string) {
  const found = readRecords<{ mark: string; work: W }>(member, name)[storageKey]
  return found && !over.has(found.mark) ? found : undefined
}

/**
 * The service has refused the request, and would refuse a retry. An error without a code comes from the network or a
 * proxy; after a 401 the member signs in and tries again.
 */
export function isRefusal(failure: unknown) {
  const { status = 0 } = (failure ?? {}) as { status?: number }
  return errorCodeOf(failure) !== undefined && status < 500 && status !== 401
}

/**
 * Sends something that may count only once, even if the member taps twice or tries again after a lost response:
 *
 *     await sendOnce(`reward/${postId}`, form, form => postForm(systemAPI.getReward, form))
 *
 * The storage key names what is sent. The same content sent again under it gets the same idempotency key, also after a
 * reload. That ends with a refusal, or shortly after a successful response.
 */
export const sendOnce = <W extends object, R>(
  storageKey: string,
  work: W,
  request: (work: W & Marked) => Promise<R>,
): Promise<R> =>
  sendKept(storageKey, work, marked =>
    request(marked).then(reply => {
      whenSeen(() => over.get(marked.mark)?.())
      return reply
    }),
  )

/**
 * Like `sendOnce`, for a form that is saved as a draft. If the client is closed after the response, the draft may come
 * back much later and be sent again. So the idempotency key stays until the draft is deleted: `accepted` of `useKeptText`
 * does that, other forms call `forgetAnswered`.
 */
export function sendKept<W extends object, R>(
  storageKey: string,
  work: W,
  request: (work: W & Marked) => Promise<R>,
): Promise<R> {
  const member = memberId()
  const mark = markFor(work, open(member, storageKey))
  const running = underWay.get(mark)
  if (running) return running as Promise<R>

  writeRecord(member, name, storageKey, { mark, work })
  const answer = request({ ...work, mark })
    .then(
      reply => {
        over.set(mark, () => forget(member, storageKey, mark))
        return reply
      },
      failure => {
        if (isRefusal(failure)) forget(member, storageKey, mark)
        throw failure
      },
    )
    .finally(() => underWay.delete(mark))
  underWay.set(mark, answer)
  return answer
}

/** What was sent and has no response yet. A form shows it again, so that the next tap is a retry. */
export const unanswered = <W extends object>(storageKey: string) => open<W>(memberId(), storageKey)?.work

/**
 * Like `sendOnce`, where the service only counts the first request. After a lost response `isCounted` asks whether that
 * request has counted; if so, nothing is sent. Returns the content that counts, which may be the earlier version. Forms
 * call `submitOnce`.
 */
export async function sendUnlessCounted<W extends object>(
  storageKey: string,
  work: W,
  request: (work: W & Marked) => Promise<unknown>,
  isCounted: () => Promise<boolean | undefined>,
): Promise<W> {
  const member = memberId()
  const lost = open<W>(member, storageKey)
  let isUntold = false
  if (lost && !underWay.has(lost.mark)) {
    const counts = await isCounted()
    isUntold = counts === undefined
    if (counts) {
      over.set(lost.mark, () => forget(member, storageKey, lost.mark))
      whenSeen(() => over.get(lost.mark)?.())
      return markFor(work, lost) === lost.mark ? work : lost.work
    }
    // It may have counted and been cancelled since. A retry would only get the old response, so this is a new request.
    if (counts === false) forget(member, storageKey, lost.mark)
  }
  try {
    await sendOnce(storageKey, work, request)
    return work
  } catch (failure) {
    if (!lost || !isUntold || !isRefusal(failure)) throw failure
    // The refusal may mean that the lost request has counted. A retry of that one gets its first response.
    writeRecord(member, name, storageKey, lost)
    await sendOnce(storageKey, lost.work, request)
    return lost.work
  }
}

/** Whether it is the same text with some words changed: more than half is the same at the start and the end. */
function isReworded(before: string, now: string) {
  const shorter = Math.min(before.length, now.length)
  let start = 0
  while (start < shorter && before[start] === now[start]) start++
  let end = 0
  while (end < shorter - start && before.at(-1 - end) === now.at(-1 - end)) end++
  return start + end > shorter / 2
}

/**
 * Like `sendOnce`, for a text that may be edited before the retry. If the first request may have arrived, it is retried
 * and the record it made is updated, so that no second one appears. A different text is sent as a new one. If the
 * response has no id, the record cannot be updated: `isEarlier` says that the first version counts.
 */
export async function sendOrChange<W extends object, R extends { id?: string }>(
  storageKey: string,
  work: W,
  textOf: (work: W) => string,
  request: (work: W & Marked) => Promise<R>,
  change: (id: string) => Promise<R>,
): Promise<R & { isEarlier?: boolean }> {
  const member = memberId()
  const lost = open<W>(member, storageKey)
  if (!lost || markFor(work, lost) === lost.mark || !isReworded(textOf(lost.work), textOf(work)))
    return sendKept(storageKey, work, request)
  try {
    const first = await request({ ...lost.work, mark: lost.mark })
    const changed = first.id ? await change(first.id) : { ...first, isEarlier: true }
    over.set(lost.mark, () => forget(member, storageKey, lost.mark))
    return changed
  } catch (failure) {
    if (!isRefusal(failure)) throw failure
    forget(member, storageKey, lost.mark)
    return sendKept(storageKey, work, request)
  }
}
