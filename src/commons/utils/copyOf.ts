/** A deep copy as plain JSON: not reactive, and without undefined fields. */
export const copyOf = <T>(record: T): T =>
  record === undefined ? record : (JSON.parse(JSON.stringify(record)) as T)

/** Whether two values are equal as JSON. */
export const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other)
