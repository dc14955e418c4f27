import { useTimeoutFn } from '@vueuse/core'
import type { Swiper } from 'swiper'
import { onActivated, onDeactivated, type ShallowRef } from 'vue'

/**
 * Moves a carousel on by itself, and goes on after the member has swiped. The kit's own way counts the time in every
 * frame, which keeps the phone drawing.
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
