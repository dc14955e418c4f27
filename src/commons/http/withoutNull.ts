/** A list keeps the places of its entries, `null` among them. */
function cleanList(list: unknown[]): unknown[] {
  let copy: unknown[] | undefined
  for (let index = 0; index < list.length; index++) {
    const own = withoutNull(list[index])
    if (own !== list[index]) (copy ??= [...list])[index] = own
  }
  return copy ?? list
}

function cleanRecord(record: Record<string, unknown>): Record<string, unknown> {
  const keys = Object.keys(record)
  const parts = keys.map(key => withoutNull(record[key]))
  if (parts.every((part, index) => part !== null && part === record[keys[index]!])) return record
  const copy: Record<string, unknown> = {}
  for (let index = 0; index < keys.length; index++)
    if (parts[index] !== null) copy[keys[index]!] = parts[index]
  return copy
}

/**
 * Many services write `null` for what is missing. Pages know one way only: the key is not there. What has no `null` is
 * handed back as it is, and so are files.
 */
export function withoutNull<T>(value: T): T {
  if (typeof value !== 'object' || value === null) return value
  if (Array.isArray(value)) return cleanList(value) as T
  if (Object.getPrototypeOf(value) !== Object.prototype) return value
  return cleanRecord(value as Record<string, unknown>) as T
}
