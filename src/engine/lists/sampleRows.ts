import type { Page } from '@/api/records'

/** What a list shows while it is laid out: as many rows as it has on a page, of each of its kinds in turn. */
export function sampleRows<T extends object>(kinds: readonly T[], count = 10): Page<T & { id: string }> {
  const items = Array.from({ length: kinds.length ? count : 0 }, (_, index) => ({
    ...kinds[index % kinds.length]!,
    id: String(index),
  }))
  return { items, recordCount: items.length }
}
