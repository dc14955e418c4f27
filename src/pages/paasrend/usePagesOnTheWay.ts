import { computed, onDeactivated, shallowRef, watch } from 'vue'
import { useRoute } from 'vue-router'

interface PageOnTheWay {
  id: number
  /** Its entry in the browser's history. */
  place: number
  address: string
}

/** Further back a page is loaded anew. */
const mostKept = 5
let count = 0

const place = () => Number(history.state?.position ?? 0)

/**
 * The pages of this route that the way back leads to, the shown one last. One that somebody comes back to is as it was
 * left; one that was left by the way back is gone.
 */
export function usePagesOnTheWay() {
  const route = useRoute()
  const ownComponent = route.matched.at(-1)?.components?.default
  const pages = shallowRef<readonly PageOnTheWay[]>([])

  function open(address?: string) {
    // Another page's address, while this one slides away.
    if (address === undefined) return
    // Only an entry that was left for a further one knows what came after it.
    const isBack = Boolean(history.state?.forward)
    const kept = pages.value.find(page => isBack && page.place === place() && page.address === address)
    const before = pages.value.filter(page => page.place < place())
    pages.value = [...before, kept ?? { id: ++count, place: place(), address }].slice(-mostKept)
  }
  watch(
    () => (route.matched.at(-1)?.components?.default === ownComponent ? route.fullPath : undefined),
    open,
    { immediate: true },
  )
  onDeactivated(() => (pages.value = pages.value.filter(page => page.place < place())))

  return { pages, shown: computed(() => pages.value.at(-1)) }
}
