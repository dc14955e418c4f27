import { inject, onUnmounted, provide } from 'vue'
import type { PageInterface } from './pageInterface'

/** A page that stands in another one begins again with it, and what the member has done there counts for both. */
interface PageWithin {
  /** The page with all that lie within it. */
  pages(): PageInterface[]
  beginAllAgain(): Promise<unknown>
}
const key = Symbol('pages within')

/** Joins the page around this one, and tells which lie within it. */
export function usePagesWithin(own: PageWithin, isNested: boolean): ReadonlySet<PageWithin> {
  const around = isNested ? inject<Set<PageWithin> | undefined>(key, undefined) : undefined
  around?.add(own)
  onUnmounted(() => around?.delete(own))
  const within = new Set<PageWithin>()
  provide(key, within)
  return within
}
