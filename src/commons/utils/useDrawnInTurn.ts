import { useRafFn } from '@vueuse/core'
import { ref } from 'vue'

/**
 * How many parts of a long page to draw: the first ones stand at once, the others follow frame by frame, so that the page
 * answers meanwhile.
 */
export function useDrawnInTurn(count: () => number, first: number) {
  const drawn = ref(first)
  const { pause } = useRafFn(() => {
    if (!count()) return
    drawn.value++
    if (drawn.value < count()) return
    drawn.value = Infinity
    pause()
  })
  return drawn
}
