import { errorTextKeys } from './errorTexts'
import { unwanted } from '../http/response'
import { t } from '../texts/i18n'
import { toast } from './toast'

/** The server's error code, from the error itself or its response body. */
export function errorCodeOf(failure: unknown): number | undefined {
  const { errorCode, body } = (failure ?? {}) as { errorCode?: number; body?: { errorCode?: number } }
  const code = errorCode ?? body?.errorCode
  return code === undefined ? undefined : Number(code)
}

export function errorCodeText(code: number | string | undefined): string {
  const key = code === undefined ? undefined : errorTextKeys[code]
  return key ? t(key) : ''
}

/** The text for the error's code; empty if it has none. */
export const failureText = (failure: unknown) => errorCodeText(errorCodeOf(failure))

/** The message for errors without a code. `always` replaces the texts of codes, too: for services whose codes say less. */
type Words = string | { always: string }

/** The request got no response. */
export const isLineLost = (failure: unknown) => (failure as { status?: number } | undefined)?.status === 0

/** The text for the error's code or for a lost network, else `words`. */
export function reasonOf(failure: unknown, words: Words = errorCodeText(3)): string {
  if (failure === unwanted) return ''
  const [ofCode, otherwise] = typeof words === 'string' ? [failureText(failure), words] : ['', words.always]
  return ofCode || (isLineLost(failure) ? t('lkh.client.status.notWifi') : otherwise)
}

interface Telling {
  /** Text in front of the reason. */
  before?: string
  duration?: number
}

/** Shows the text of `reasonOf` as a toast. With empty `words`, an error without a code shows nothing. */
export function showFailure(failure: unknown, words?: Words, { before = '', duration = 2000 }: Telling = {}) {
  const reason = reasonOf(failure, words)
  toast({ message: reason && before + reason, duration })
}
