import { useTimeoutFn } from '@vueuse/core'
import type { Swiper } from 'swiper'
import { onActivated, onDeactivated, type ShallowRef } from 'vue'

/**
 * Moves a carousel automatically, and continues after a swipe. Swiper's own autoplay runs in each animation frame,
 * which drains the battery.
 */
export function useAutoplay(engine: ShallowRef<Swiper | undefined>, delay: () => number) {
  const { start, stop: hold } = useTimeoutFn(next, delay, { immediate: false })
  const goOn = () => void (delay() && start())

  function next() {
    if (!document.hidden) engine.value?.slideNext()
    goOn()
  }
  onActivated(goOn)
  onDeactivated(hold)
  return { hold, goOn }
}
