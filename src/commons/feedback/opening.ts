import { until } from '@vueuse/shared'
import { ref } from 'vue'

const openings = ref(0)

/** Whether something that the member tapped is loading. The root view shows that; the page stays usable. */
export const isOpening = () => openings.value > 0

/** Shows at once that a tap was noticed, until `work` has finished. */
export async function whileOpening<T>(work: () => Promise<T>): Promise<T> {
  openings.value++
  try {
    return await work()
  } finally {
    openings.value--
  }
}

/** Whether a navigation is running: its guards are asking, or its code is loading. Only the router sets this. */
export const isPageUnderWay = ref(false)

/** Resolves when the running navigation has ended. Messages about the next page wait for this. */
export const pageArrived = () => until(isPageUnderWay).toBe(false)
