import { errorTextKeys } from './errorTexts'
import { unwanted } from '../http/response'
import { t } from '../texts/i18n'
import { toast } from './toast'

/** The server's code of a failure, on the rejected value itself or in its reply body. */
export function errorCodeOf(failure: unknown): number | undefined {
  const { errorCode, body } = (failure ?? {}) as { errorCode?: number; body?: { errorCode?: number } }
  const code = errorCode ?? body?.errorCode
  return code === undefined ? undefined : Number(code)
}

export function errorCodeText(code: number | string | undefined): string {
  const key = code === undefined ? undefined : errorTextKeys[code]
  return key ? t(key) : ''
}

/** The text of a failure's code, or nothing. */
export const failureText = (failure: unknown) => errorCodeText(errorCodeOf(failure))

/** What is said where a failure has no code, or `always`: where the codes of a service would say less. */
type Words = string | { always: string }

/** No answer came at all. */
export const isLineLost = (failure: unknown) => (failure as { status?: number } | undefined)?.status === 0

/** Words that always say something: those of the code, of a lost network, else the given ones. */
export function reasonOf(failure: unknown, words: Words = errorCodeText(3)): string {
  if (failure === unwanted) return ''
  const [ofCode, otherwise] = typeof words === 'string' ? [failureText(failure), words] : ['', words.always]
  return ofCode || (isLineLost(failure) ? t('lkh.client.status.notWifi') : otherwise)
}

interface Telling {
  /** Words before the reason. */
  before?: string
  duration?: number
}

/** Tells the member what failed, in the words of `reasonOf`. Empty words keep silent about a failure without a code. */
export function showFailure(failure: unknown, words?: Words, { before = '', duration = 2000 }: Telling = {}) {
  const reason = reasonOf(failure, words)
  toast({ message: reason && before + reason, duration })
}
