import type { PageInterface } from './pageInterface'

/** What a page reads to complete its values, such as the name of a person: nothing is sent without it. */
const underWay = new WeakMap<PageInterface, Set<Promise<unknown>>>()

export function followLookup(page: PageInterface, lookup: Promise<unknown>) {
  const lookups = underWay.get(page) ?? new Set()
  underWay.set(page, lookups.add(lookup))
  const end = () => void lookups.delete(lookup)
  lookup.then(end, end)
}

export const lookupsEnded = (page: PageInterface) => Promise.allSettled(underWay.get(page) ?? [])
