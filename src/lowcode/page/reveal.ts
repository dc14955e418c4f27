import { nextTick } from 'vue'

/** Containers that fold or page their content listen for it, and show the part that it comes from. */
export const revealEvent = 'lowcode-reveal'

/** Milliseconds in which somebody taps again who has not yet seen what the first tap did. */
const impatience = 1000
/** Pixels by which a finger misses the place of its last tap. */
const fingertip = 30
const ticks =
  ':is([role="checkbox"], [role="radio"], [role="switch"], [type="checkbox"], [type="radio"], label)'

let lastTap = { x: -Infinity, y: -Infinity }
document.addEventListener('click', ({ clientX: x, clientY: y }) => (lastTap = { x, y }), true)

/** What has moved under the finger is not ticked by a second tap that was meant for the button. */
function spareTicks() {
  const { x, y } = lastTap
  const hear = (event: MouseEvent) => {
    const isElsewhere = Math.hypot(event.clientX - x, event.clientY - y) > fingertip
    if (isElsewhere || !(event.target as Element).closest(ticks)) return
    event.preventDefault()
    event.stopPropagation()
  }
  window.addEventListener('click', hear, true)
  setTimeout(() => window.removeEventListener('click', hear, true), impatience)
}

/** Brings an element of a configured page into view, wherever it is hidden. */
export async function reveal(element?: Element | null) {
  if (!element) return
  element.dispatchEvent(new CustomEvent(revealEvent, { bubbles: true }))
  await nextTick()
  element.scrollIntoView({ block: 'center' })
  spareTicks()
}
