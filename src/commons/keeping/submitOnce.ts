import { attempt, whileBusy } from '../feedback/busy'
import { showFailure } from '../feedback/failure'
import { toast } from '../feedback/toast'
import { captioned, t } from '../texts/i18n'
import { sendUnlessCounted, type Marked } from './sendOnce'

const earlier = 'lkh.client.status.earlierCounts'

interface Submission<W extends object> {
  /** Names what is sent from where. */
  place: string
  form: W
  send: (form: W & Marked) => Promise<unknown>
  /** Asked after a lost answer: whether the service has counted that try, and nothing where it does not tell. */
  isCounted: () => Promise<boolean | undefined>
  /** What the member is told when it is through, unless the page says it otherwise. */
  done?: string
  /** What an earlier form said that counts in place of this one. */
  wordsOf?: (earlier: W) => unknown
  /** In place of telling why it failed. */
  failed?: (failure: unknown) => void
}

/**
 * Hands in a form of which the service counts the first, also when its answer was lost, and tells how that went. Answers
 * whether one counts now:
 *
 *     const isAsked = await submitOnce({ place, form, send: sent => postForm(path, sent), isCounted, done: t(key) })
 *     if (isAsked) here.back()
 */
export async function submitOnce<W extends object>(submission: Submission<W>): Promise<boolean> {
  const { place, form, send, isCounted, done = '', wordsOf, failed = showFailure } = submission
  try {
    const counted = await whileBusy(() => sendUnlessCounted(place, form, send, isCounted))
    if (counted === form) toast(done)
    else toast(wordsOf ? captioned(earlier, wordsOf(counted)) : t(earlier))
    return true
  } catch (failure) {
    failed(failure)
    return false
  }
}

/**
 * Saves what `sendOrChange` sends, and tells how that went: it may count as it was sent first. Answers what was saved, and
 * nothing after a refusal.
 */
export async function saveOrChange<R extends { isEarlier?: boolean }>(save: () => Promise<R>, done: string) {
  let saved: R | undefined
  if (!(await attempt(async () => (saved = await save())))) return undefined
  toast(saved!.isEarlier ? t(earlier) : done)
  return saved!
}
