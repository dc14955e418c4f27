import { errorCodeOf } from '../feedback/failure'
import { memberId } from '../member/signedIn'
import { markFor, readRecords, writeRecord } from './memberRecords'

/** Travels with the work: the platform answers a repeated mark with its first answer. */
export interface Marked {
  mark: string
}

const name = 'unanswered'
const underWay = new Map<string, Promise<unknown>>()

/**
 * Marks that were answered in this visit. On the device they stay a while: should the client end now, nobody has seen
 * what the answer led to, and the next tap is meant for the same.
 */
const over = new Map<string, () => void>()
const seenAfter = 1000
/** Does what ends a mark once the member has had the time to see what the answer led to. */
export const whenSeen = (end: () => void) => void setTimeout(end, seenAfter)

/** Whatever was answered so far has led to what it should. */
export function forgetAnswered() {
  over.forEach(forget => forget())
  over.clear()
}

function forget(member: string, place: string, mark: string) {
  if (readRecords<Marked>(member, name)[place]?.mark === mark) writeRecord(member, name, place)
}

function open<W = object>(member: string, place: string) {
  const found = readRecords<{ mark: string; work: W }>(member, name)[place]
  return found && !over.has(found.mark) ? found : undefined
}

/**
 * The service has said no, and would say so again. What has no code comes from somewhere on the way; and a member whose
 * sign-in has run out comes back.
 */
export function isRefusal(failure: unknown) {
  const { status = 0 } = (failure ?? {}) as { status?: number }
  return errorCodeOf(failure) !== undefined && status < 500 && status !== 401
}

/**
 * Sends what may count once only, though the member taps twice, or taps again after an answer was lost:
 *
 *     await sendOnce(`reward/${postId}`, form, form => postForm(systemAPI.getReward, form))
 *
 * The place names what is sent from where. The same work sent again from there carries the same mark, also after a
 * reload; a refusal ends that, and so does an answer that the member has had the time to see.
 */
export const sendOnce = <W extends object, R>(
  place: string,
  work: W,
  request: (work: W & Marked) => Promise<R>,
): Promise<R> =>
  sendKept(place, work, marked =>
    request(marked).then(reply => {
      whenSeen(() => over.get(marked.mark)?.())
      return reply
    }),
  )

/**
 * The same for what a form keeps. A client that ends after the answer may find the form filled in once more, however long
 * that is after it: the mark stays until the form is done, which `useKeptText` tells by `accepted`, and any other by
 * `forgetAnswered`.
 */
export function sendKept<W extends object, R>(
  place: string,
  work: W,
  request: (work: W & Marked) => Promise<R>,
): Promise<R> {
  const member = memberId()
  const mark = markFor(work, open(member, place))
  const running = underWay.get(mark)
  if (running) return running as Promise<R>

  writeRecord(member, name, place, { mark, work })
  const answer = request({ ...work, mark })
    .then(
      reply => {
        over.set(mark, () => forget(member, place, mark))
        return reply
      },
      failure => {
        if (isRefusal(failure)) forget(member, place, mark)
        throw failure
      },
    )
    .finally(() => underWay.delete(mark))
  underWay.set(mark, answer)
  return answer
}

/** What was sent from a place and has no answer yet: a form shows it again, so that the next tap sends the same. */
export const unanswered = <W extends object>(place: string) => open<W>(memberId(), place)?.work

/**
 * The same where the service counts the first that it gets. What was lost may have been it: the next tap asks for that
 * first, and sends nothing if so. Answers the work that counts, which is an earlier one where the member has changed it
 * since. Forms use it by `submitOnce`.
 */
export async function sendUnlessCounted<W extends object>(
  place: string,
  work: W,
  request: (work: W & Marked) => Promise<unknown>,
  isCounted: () => Promise<boolean | undefined>,
): Promise<W> {
  const member = memberId()
  const lost = open<W>(member, place)
  let isUntold = false
  if (lost && !underWay.has(lost.mark)) {
    const counts = await isCounted()
    isUntold = counts === undefined
    if (counts) {
      over.set(lost.mark, () => forget(member, place, lost.mark))
      whenSeen(() => over.get(lost.mark)?.())
      return markFor(work, lost) === lost.mark ? work : lost.work
    }
    // It may have counted and been undone since: under its mark, only its old answer would come again.
    if (counts === false) forget(member, place, lost.mark)
  }
  try {
    await sendOnce(place, work, request)
    return work
  } catch (failure) {
    if (!lost || !isUntold || !isRefusal(failure)) throw failure
    // Whatever follows one that counts is refused. Under its own mark, that one gets its first answer again.
    writeRecord(member, name, place, lost)
    await sendOnce(place, lost.work, request)
    return lost.work
  }
}

/** Some words were changed: most of the text still stands before or behind them. */
function isReworded(before: string, now: string) {
  const shorter = Math.min(before.length, now.length)
  let start = 0
  while (start < shorter && before[start] === now[start]) start++
  let end = 0
  while (end < shorter - start && before.at(-1 - end) === now.at(-1 - end)) end++
  return start + end > shorter / 2
}

/**
 * The same for a text that its writer may change before it is sent again. Its new words go into what the first try has
 * made, and nothing stands there twice; another text is sent for itself. Without an id nobody can change what stands:
 * `isEarlier` says that it counts as it was sent first.
 */
export async function sendOrChange<W extends object, R extends { id?: string }>(
  place: string,
  work: W,
  textOf: (work: W) => string,
  request: (work: W & Marked) => Promise<R>,
  change: (id: string) => Promise<R>,
): Promise<R & { isEarlier?: boolean }> {
  const member = memberId()
  const lost = open<W>(member, place)
  if (!lost || markFor(work, lost) === lost.mark || !isReworded(textOf(lost.work), textOf(work)))
    return sendKept(place, work, request)
  try {
    const first = await request({ ...lost.work, mark: lost.mark })
    const changed = first.id ? await change(first.id) : { ...first, isEarlier: true }
    over.set(lost.mark, () => forget(member, place, lost.mark))
    return changed
  } catch (failure) {
    if (!isRefusal(failure)) throw failure
    forget(member, place, lost.mark)
    return sendKept(place, work, request)
  }
}
