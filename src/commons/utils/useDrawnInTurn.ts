import { useRafFn } from '@vueuse/core'
import { ref } from 'vue'

/**
 * Renders a long page step by step: how many parts to render now. The `first` ones are rendered at once, the others frame
 * by frame, so that the page stays responsive.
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
