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
