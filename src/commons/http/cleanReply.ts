import { isIdName, textId } from './ids'

/** In a list, `null` stays, so that each entry keeps its index. */
function cleanList(list: unknown[]): unknown[] {
  let copy: unknown[] | undefined
  for (let index = 0; index < list.length; index++) {
    const own = cleanReply(list[index])
    if (own !== list[index]) (copy ??= [...list])[index] = own
  }
  return copy ?? list
}

const cleanField = (name: string, value: unknown) => cleanReply(isIdName(name) ? textId(value) : value)

function cleanRecord(record: Record<string, unknown>): Record<string, unknown> {
  const keys = Object.keys(record)
  const parts = keys.map(key => cleanField(key, record[key]))
  if (parts.every((part, index) => part !== null && part === record[keys[index]!])) return record
  const copy: Record<string, unknown> = {}
  for (let index = 0; index < keys.length; index++)
    if (parts[index] !== null) copy[keys[index]!] = parts[index]
  return copy
}

/**
 * Services differ in how they write missing values and ids. Pages only get one form: no `null` but a missing key, and ids
 * as text. A response that needs no change is returned as it is, and so are files.
 */
export function cleanReply<T>(value: T): T {
  if (typeof value !== 'object' || value === null) return value
  if (Array.isArray(value)) return cleanList(value) as T
  if (Object.getPrototypeOf(value) !== Object.prototype) return value
  return cleanRecord(value as Record<string, unknown>) as T
}
