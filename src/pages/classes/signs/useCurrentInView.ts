import { watch } from 'vue'
import type { PagedRows } from '@/components/list/usePagedList'

/**
 * A list of sign-ins begins with those of long ago: it reads on until one that still matters is there, and shows the
 * row that is marked with `data-current`.
 */
export function useCurrentInView<T>(list: PagedRows<T>, isCurrent: (item: T) => boolean) {
  /** Only a first page moves the list; afterwards the member does. */
  let isDue = false
  watch(
    () => list.round,
    () => (isDue = true),
  )
  watch(
    () => [list.round, list.items.length],
    () => {
      if (!isDue || !list.items.length) return
      if (!list.items.some(isCurrent) && !list.isEnd) return void list.loadMore()
      isDue = false
      // The list itself goes to its top first.
      setTimeout(() =>
        document.querySelector('[data-current]')?.scrollIntoView({ block: 'center', behavior: 'instant' }),
      )
    },
    { flush: 'post' },
  )
}
