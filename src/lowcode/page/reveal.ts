import { nextTick } from 'vue'

/** Fired on an element that should become visible. Containers such as tabs listen for it and open the right part. */
export const revealEvent = 'lowcode-reveal'

/** How long an impatient second tap is expected, in milliseconds. */
const impatience = 1000
/** How far a second tap can miss the first one, in pixels. */
const fingertip = 30
const ticks =
  ':is([role="checkbox"], [role="radio"], [role="switch"], [type="checkbox"], [type="radio"], label)'

let lastTap = { x: -Infinity, y: -Infinity }
document.addEventListener('click', ({ clientX: x, clientY: y }) => (lastTap = { x, y }), true)

/**
 * Scrolling moves other elements under the finger. This stops a double tap on the button from ticking a checkbox
 * there.
 */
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

/** Scrolls an element into view, and opens the tabs or sections that hide it. */
export async function reveal(element?: Element | null) {
  if (!element) return
  element.dispatchEvent(new CustomEvent(revealEvent, { bubbles: true }))
  await nextTick()
  element.scrollIntoView({ block: 'center' })
  spareTicks()
}
