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

/** Words that always say something: those of the code, of a lost network, else `otherwise`. */
export function reasonOf(failure: unknown, otherwise = errorCodeText(3), ignoresCode = false): string {
  if (failure === unwanted) return ''
  const isOffline = (failure as { status?: number } | undefined)?.status === 0
  const ofCode = ignoresCode ? '' : failureText(failure)
  return ofCode || (isOffline ? t('lkh.client.status.notWifi') : otherwise)
}

interface Telling {
  /** Words before the reason. */
  before?: string
  duration?: number
  /** `otherwise` says it for every refusal, whatever its code. */
  ignoresCode?: boolean
}

/** Tells the member what failed, in the words of `reasonOf`. An empty `otherwise` keeps silent about a failure without a code. */
export function showFailure(
  failure: unknown,
  otherwise?: string,
  { before = '', duration = 2000, ignoresCode }: Telling = {},
) {
  const reason = reasonOf(failure, otherwise, ignoresCode)
  toast({ message: reason && before + reason, duration })
}
