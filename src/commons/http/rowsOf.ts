import type { Page } from '@/api/records'

/** The rows of a response that is either a list or a page of one. An empty page may lack its list. */
export const rowsOf = <T>(reply: T[] | Partial<Page<T>>): T[] =>
  Array.isArray(reply) ? reply : (reply.items ?? [])

/** Loads all pages of a list. A response without a total is the whole list. */
export async function allRows<T>(load: (page: number) => Promise<T[] | Partial<Page<T>>>): Promise<T[]> {
  const all: T[] = []
  for (let page = 1; ; page++) {
    const reply = await load(page)
    const rows = rowsOf(reply)
    all.push(...rows)
    const total = Array.isArray(reply) ? 0 : (reply.recordCount ?? 0)
    if (!rows.length || all.length >= total) return all
  }
}
