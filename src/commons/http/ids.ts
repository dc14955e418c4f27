/** Ids that some service writes as numbers. */
const numbers = new Set<string>()

export const isIdName = (name: string) => /^(id|ids|userid)$|Ids?$/.test(name)

/** An id as pages compare it with others and with addresses: a text. */
export function textId(value: unknown): unknown {
  if (Array.isArray(value)) return value.some(isNumber) ? value.map(textId) : value
  if (!isNumber(value)) return value
  numbers.add(String(value))
  return String(value)
}
/** Where there is nothing to name, some services write 0. */
const isNumber = (value: unknown) => typeof value === 'number' && value !== 0

const asItCame = (value: unknown): unknown => {
  if (Array.isArray(value)) return value.map(asItCame)
  return numbers.has(value as string) ? Number(value) : value
}

/** A JSON body with ids as their service wrote them. In forms, texts and numbers are the same. */
export function withIdsAsTheyCame<T>(body: T): T {
  if (!numbers.size) return body
  // A body may be a list of ids itself.
  const write = (name: string, value: unknown) =>
    isIdName(name) || (!name && Array.isArray(value)) ? asItCame(value) : value
  return JSON.parse(JSON.stringify(body, write)) as T
}
