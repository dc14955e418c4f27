import { inject, onUnmounted, provide } from 'vue'
import type { PageInterface } from './pageInterface'

/** A page and all pages nested in it. They are refreshed together. */
interface Joined {
  pages(): PageInterface[]
  showAgain: (isPulled: boolean) => Promise<unknown>
}
const key = Symbol('pages within')
const joined = new WeakMap<PageInterface, Joined>()
export const pagesWithin = (page: PageInterface) => joined.get(page)?.pages() ?? [page]

/** Registers a nested page with the page around it. `showAll` refreshes the page and all pages within it. */
export function useJoined(page: PageInterface, isNested: boolean, show: Joined['showAgain']) {
  const around = isNested ? inject<Set<Joined> | undefined>(key, undefined) : undefined
  const within = new Set<Joined>()
  const own: Joined = {
    pages: () => [page, ...[...within].flatMap(inner => inner.pages())],
    showAgain: isPulled =>
      Promise.all([show(isPulled), ...[...within].map(inner => inner.showAgain(isPulled))]),
  }
  joined.set(page, own)
  provide(key, within)
  around?.add(own)
  onUnmounted(() => around?.delete(own))
  return { showAll: own.showAgain, isWithin: Boolean(around) }
}
