import { attempt, whileBusy } from '../feedback/busy'
import { showFailure } from '../feedback/failure'
import { toast } from '../feedback/toast'
import { captioned, t } from '../texts/i18n'
import { sendUnlessCounted, type Marked } from './sendOnce'

const earlier = 'lkh.client.status.earlierCounts'

interface Submission<W extends object> {
  /** Names what is sent: see `sendOnce`. */
  storageKey: string
  form: W
  send: (form: W & Marked) => Promise<unknown>
  /** Called after a lost response: whether the service has counted that request; `undefined` if it cannot tell. */
  isCounted: () => Promise<boolean | undefined>
  /** The message after success; empty if the page shows its own. */
  done?: string
  /** Describes the earlier version, if that is the one that counts. */
  wordsOf?: (earlier: W) => unknown
  /** Called in place of the usual error message. */
  failed?: (failure: unknown) => void
}

/**
 * Submits a form of which the service only counts the first, also after a lost response, and tells the member the result.
 * Returns whether one counts now:
 *
 *     const isAsked = await submitOnce({ storageKey, form, send: sent => postForm(path, sent), isCounted, done: t(key) })
 *     if (isAsked) here.back()
 */
export async function submitOnce<W extends object>(submission: Submission<W>): Promise<boolean> {
  const { storageKey, form, send, isCounted, done = '', wordsOf, failed = showFailure } = submission
  try {
    const counted = await whileBusy(() => sendUnlessCounted(storageKey, form, send, isCounted))
    if (counted === form) toast(done)
    else toast(wordsOf ? captioned(earlier, wordsOf(counted)) : t(earlier))
    return true
  } catch (failure) {
    failed(failure)
    return false
  }
}

/**
 * Saves by `sendOrChange` and tells the member the result, also if the earlier version counts. Returns `undefined` after
 * an error.
 */
export async function saveOrChange<R extends { isEarlier?: boolean }>(save: () => Promise<R>, done: string) {
  let saved: R | undefined
  if (!(await attempt(async () => (saved = await save())))) return undefined
  toast(saved!.isEarlier ? t(earlier) : done)
  return saved!
}
