import type { Platform } from '../../types'
import type { Exchange } from '../../core/exchange'

/** Says no as these services do: in a reply that came through. */
export class No extends Error {
  constructor(
    readonly code: number,
    message: string,
  ) {
    super(message)
  }
}

/**
 * An id that leaves as a bare number, though it is larger than a double can hold. The client reads it as a text.
 * Those that are no numbers leave as they are.
 */
export const bareId = (id: string) => (/^\d+$/.test(id) ? (BigInt(id) as unknown as string) : id)

/** The reply of a service that has done what was asked. */
export const done = <T>(data: T) => ({ code: 0, data })

/** Answers with `code`, `message` and `data`. */
export const answer = (work: (exchange: Exchange) => unknown) => (exchange: Exchange) => {
  try {
    return { code: 0, message: '', data: work(exchange) }
  } catch (error) {
    if (error instanceof No) return { code: error.code, message: error.message }
    throw error
  }
}

/** The page of a list that a request asks for. */
export function part<T>(rows: readonly T[], { current, size }: Record<string, string>) {
  const length = Number(size) || 10
  const start = (Math.max(1, Number(current) || 1) - 1) * length
  return rows.slice(start, start + length)
}

/** Answers with a part of a list. How long the whole list is can also be asked by itself. */
export function serveList(
  get: Platform['get'],
  path: string,
  work: (exchange: Exchange) => { records: unknown[]; total: number },
) {
  get(path, answer(work))
  get(
    `${path}/count`,
    answer(exchange => work(exchange).total),
  )
}
