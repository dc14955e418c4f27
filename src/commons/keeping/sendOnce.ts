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
