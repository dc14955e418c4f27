import { nextTick } from 'vue'

/** Containers that fold or page their content listen for it, and show the part that it comes from. */
export const revealEvent = 'lowcode-reveal'

/** Brings an element of a configured page into view, wherever it is hidden. */
export async function reveal(element?: Element | null) {
  if (!element) return
  element.dispatchEvent(new CustomEvent(revealEvent, { bubbles: true }))
  await nextTick()
  element.scrollIntoView({ block: 'center' })
}
