import { inject, onUnmounted, provide } from 'vue'
import type { PageInterface } from './pageInterface'

/** A page with all that lie within it. They are seen again together, and what the member has done in one counts for all. */
interface Joined {
  pages(): PageInterface[]
  /** The same with those around them. */
  whole(): PageInterface[]
  showAgain: (stays: boolean, isPulled: boolean) => Promise<unknown>
}
const key = Symbol('pages within')
const joined = new WeakMap<PageInterface, Joined>()
export const wholeOf = (page: PageInterface) => joined.get(page)?.whole() ?? [page]
export const pagesWithin = (page: PageInterface) => joined.get(page)?.pages() ?? [page]

/** Joins the page around this one, if there is one. `showAll` shows the page, and those within it. */
export function useJoined(page: PageInterface, isNested: boolean, show: Joined['showAgain']) {
  const around = isNested
    ? inject<{ own: Joined; within: Set<Joined> } | undefined>(key, undefined)
    : undefined
  const within = new Set<Joined>()
  const own: Joined = {
    pages: () => [page, ...[...within].flatMap(inner => inner.pages())],
    whole: () => around?.own.whole() ?? own.pages(),
    showAgain: (...how) => Promise.all([show(...how), ...[...within].map(inner => inner.showAgain(...how))]),
  }
  joined.set(page, own)
  provide(key, { own, within })
  around?.within.add(own)
  onUnmounted(() => around?.within.delete(own))
  return { showAll: own.showAgain, isWithin: Boolean(around) }
}
