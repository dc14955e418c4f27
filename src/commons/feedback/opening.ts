import { until } from '@vueuse/shared'
import { ref } from 'vue'

const openings = ref(0)

/** Something that the member tapped is on its way. The root view shows it; the page stays as usable as it was. */
export const isOpening = () => openings.value > 0

/** Answers a tap at once, however long the work behind it takes. */
export async function whileOpening<T>(work: () => Promise<T>): Promise<T> {
  openings.value++
  try {
    return await work()
  } finally {
    openings.value--
  }
}

/** Another page is on its way: its guards still ask, or its code has not come. The router's own, for `pageArrived`. */
export const isPageUnderWay = ref(false)

/** What is said of the page that the member wants waits until it is there, or has been given up. */
export const pageArrived = () => until(isPageUnderWay).toBe(false)
