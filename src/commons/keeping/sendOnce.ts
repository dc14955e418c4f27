import { errorCodeOf } from '../feedback/failure'
import { memberId } from '../member/signedIn'
import { markFor, readRecords, writeRecord } from './memberRecords'

/** Travels with the work: the platform answers a repeated mark with its first answer. */
export interface Marked {
  mark: string
}

interface Unanswered {
  mark: string
  work: object
}

const name = 'unanswered'
const underWay = new Map<string, Promise<unknown>>()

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
 *     await sendOnce(`order/${goodsId}`, form, form => postForm(mallAPI.order, form))
 *
 * The place names what is sent from where. The same work sent again from there carries the same mark, also after a
 * reload; any answer, a refusal too, ends that.
 */
export function sendOnce<W extends object, R>(
  place: string,
  work: W,
  send: (work: W & Marked) => Promise<R>,
): Promise<R> {
  const member = memberId()
  const mark = markFor(work, readRecords<Unanswered>(member, name)[place])
  const running = underWay.get(mark)
  if (running) return running as Promise<R>

  const forget = () => {
    if (readRecords<Unanswered>(member, name)[place]?.mark === mark) writeRecord(member, name, place)
  }
  writeRecord(member, name, place, { mark, work })
  const answer = send({ ...work, mark })
    .then(
      reply => {
        forget()
        return reply
      },
      failure => {
        if (isRefusal(failure)) forget()
        throw failure
      },
    )
    .finally(() => underWay.delete(mark))
  underWay.set(mark, answer)
  return answer
}

/** What was sent from a place and has no answer yet: a form shows it again, so that the next tap sends the same. */
export const unanswered = <W extends object>(place: string) =>
  readRecords<Unanswered>(memberId(), name)[place]?.work as W | undefined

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
 * The same for a text that its writer may change after an answer got lost. Its new words go into what the first try has
 * made, and nothing stands there twice; another text is sent for itself.
 */
export async function sendOrChange<W extends object, R extends { id: string }>(
  place: string,
  work: W,
  textOf: (work: W) => string,
  send: (work: W & Marked) => Promise<R>,
  change: (id: string) => Promise<R>,
): Promise<R> {
  const member = memberId()
  const lost = readRecords<{ mark: string; work: W }>(member, name)[place]
  if (!lost || markFor(work, lost) === lost.mark || !isReworded(textOf(lost.work), textOf(work)))
    return sendOnce(place, work, send)
  const forget = () => writeRecord(member, name, place)
  try {
    const { id } = await send({ ...lost.work, mark: lost.mark })
    const changed = await change(id)
    forget()
    return changed
  } catch (failure) {
    if (!isRefusal(failure)) throw failure
    forget()
    return sendOnce(place, work, send)
  }
}
