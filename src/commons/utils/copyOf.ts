/** A plain copy of a record, as it would travel: what is reactive stays behind, and so does what is undefined. */
export const copyOf = <T>(record: T): T =>
  record === undefined ? record : (JSON.parse(JSON.stringify(record)) as T)

/** Whether two records would travel as the same. */
export const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other)
