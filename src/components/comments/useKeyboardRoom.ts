import { useEventListener } from '@vueuse/core'
import { ref } from 'vue'

/** How much of the page the keyboard covers: most phones lay it over the page instead of making the page smaller. */
export function useKeyboardRoom() {
  const covered = ref(0)
  const view = window.visualViewport
  function measure() {
    // A page that is zoomed in shows less of itself without any keyboard.
    const isZoomed = view!.scale > 1.05
    covered.value = isZoomed ? 0 : Math.max(0, window.innerHeight - view!.height - view!.offsetTop)
  }
  if (view) useEventListener(view, ['resize', 'scroll'], measure)
  return covered
}
