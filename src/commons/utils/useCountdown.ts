import { useIntervalFn } from '@vueuse/shared'
import { ref } from 'vue'

/**
 * Counts down seconds by the clock, so that it is still right after the page was in the background. `start` replaces a
 * running countdown; `over` is called at the end.
 */
export function useCountdown(over?: () => void) {
  const left = ref(0)
  let end = 0
  const timer = useIntervalFn(
    () => {
      left.value = Math.max(0, Math.round((end - Date.now()) / 1000))
      if (left.value) return
      timer.pause()
      over?.()
    },
    1000,
    { immediate: false },
  )
  return {
    left,
    start(seconds: number) {
      end = Date.now() + seconds * 1000
      left.value = seconds
      timer.resume()
    },
    /** Stops, and keeps the number. */
    pause: timer.pause,
    stop() {
      timer.pause()
      left.value = 0
    },
  }
}
