import { isInteger, isSafeNumber, parse } from 'lossless-json'

/** Finds numbers with 16 or more digits, which may lose precision. Ids in quotes don't match. */
const mayHoldLongNumber = /(?:^|[[:,\s])-?\d{16}/

/** Integers beyond double precision become text. */
const parseNumber = (digits: string) => (isInteger(digits) && !isSafeNumber(digits) ? digits : Number(digits))

// As in `JSON.parse`, the last of two equal keys counts.
const exactly = { parseNumber, onDuplicateKey: ({ newValue }: { newValue: unknown }) => newValue }

/** Parses JSON; other text is returned as it is. */
export function parseReply(text: unknown): unknown {
  if (typeof text !== 'string' || !text) return text
  try {
    // The exact parser is many times slower than the browser's.
    return mayHoldLongNumber.test(text) ? parse(text, undefined, exactly) : JSON.parse(text)
  } catch {
    return text
  }
}
