import { stringify } from 'lossless-json'
import type { Platform } from '../..'
import { FileReply, type Exchange } from '../../core/exchange'

/** Says no as these services do: in a reply that came through. */
export class No extends Error {
  constructor(
    readonly code: number,
    message: string,
  ) {
    super(message)
  }
}

/** Ids leave as bare numbers, though they are larger than a double can hold. */
export const asNumber = (id: string) => BigInt(id)

const reply = (code: number, message: string, data?: unknown) =>
  new FileReply(Buffer.from(stringify({ code, message, data }) ?? ''), 'application/json; charset=utf-8', {
    'cache-control': 'no-store',
  })

/** Answers with `code`, `message` and `data`. */
export const answer = (work: (exchange: Exchange) => unknown) => (exchange: Exchange) => {
  try {
    return reply(0, '', work(exchange))
  } catch (error) {
    if (error instanceof No) return reply(error.code, error.message)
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
