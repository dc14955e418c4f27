import { isInteger, isSafeNumber, parse } from 'lossless-json'

/** Digits enough to leave the safe range, where a value can begin. Ids between quotes do not count. */
const mayHoldLongNumber = /(?:^|[[:,\s])-?\d{16}/

/** Ids beyond double precision stay text; every other number is a number. */
const parseNumber = (digits: string) => (isInteger(digits) && !isSafeNumber(digits) ? digits : Number(digits))

// As in `JSON.parse`, the last of two equal keys counts.
const exactly = { parseNumber, onDuplicateKey: ({ newValue }: { newValue: unknown }) => newValue }

/** The reply as JSON, or the text itself when it is none. */
export function parseReply(text: unknown): unknown {
  if (typeof text !== 'string' || !text) return text
  try {
    // The exact parser is many times slower than the browser's.
    return mayHoldLongNumber.test(text) ? parse(text, undefined, exactly) : JSON.parse(text)
  } catch {
    return text
  }
}
