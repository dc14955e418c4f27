import type { Page } from '@/api/records'

/** A service that answers its rows in the asked order. */
export interface Source<T> {
  /** What its rows are called. */
  name?: string
  ask: (page: number, pageSize: number) => Promise<Partial<Page<T>>>
}

const pageSize = 30

/**
 * Reads several sources as one list. Each keeps its own next page, and is asked for it before a row of another source
 * takes the place of one that it still has.
 */
export function mergeSources<T>(sources: readonly Source<T>[], compare: (one: T, other: T) => number) {
  const reads = sources.map(({ ask, name = '' }) => ({
    ask,
    name,
    rows: [] as T[],
    page: 1,
    given: 0,
    total: 0,
    isDone: false,
    failure: undefined as unknown,
  }))
  type Read = (typeof reads)[number]

  async function fill(read: Read) {
    try {
      const { items = [], recordCount } = await read.ask(read.page, pageSize)
      read.page++
      read.rows = [...items]
      read.given += items.length
      read.total = recordCount ?? read.given
      read.isDone = !items.length || read.given >= read.total
    } catch (failure) {
      console.log('one of the lists:', failure)
      Object.assign(read, { failure, isDone: true, total: read.given })
    }
  }

  /** The source whose first row comes next; of equal ones the earlier source. */
  const nextOf = () =>
    reads.reduce<Read | undefined>((best, read) => {
      if (!read.rows.length) return best
      return best && compare(best.rows[0]!, read.rows[0]!) <= 0 ? best : read
    }, undefined)

  /** The next rows. The total counts what every source has; one that failed has what it gave. */
  return async function next(count: number): Promise<Page<T> & { missing: string[] }> {
    const items: T[] = []
    while (items.length < count) {
      await Promise.all(reads.filter(({ rows, isDone }) => !rows.length && !isDone).map(fill))
      const read = nextOf()
      if (!read) break
      items.push(read.rows.shift()!)
    }
    if (reads.length && reads.every(({ failure, given }) => failure !== undefined && !given))
      throw reads[0]!.failure
    return {
      items,
      recordCount: reads.reduce((sum, { total }) => sum + total, 0),
      missing: reads.flatMap(({ failure, name }) => (failure === undefined ? [] : name)),
    }
  }
}
