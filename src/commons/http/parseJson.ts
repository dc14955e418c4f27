import { isInteger, isSafeNumber, parse } from 'lossless-json'

/** Ids beyond double precision stay text; every other number is a number. */
const toNumber = (digits: string) => (isInteger(digits) && !isSafeNumber(digits) ? digits : Number(digits))

/** The reply as JSON, or the text itself when it is none. */
export function parseReply(text: unknown): unknown {
  if (typeof text !== 'string' || !text) return text
  try {
    return parse(text, undefined, toNumber)
  } catch {
    return text
  }
}
