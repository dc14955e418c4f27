import { useIntervalFn } from '@vueuse/shared'
import { ref } from 'vue'

/**
 * Seconds that are left, counted by the clock: a page that slept in the background shows the right number when it
 * comes back. Starting again replaces the running count; `over` is called when a count comes to its end.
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
    /** The number stays as it is. */
    pause: timer.pause,
    stop() {
      timer.pause()
      left.value = 0
    },
  }
}
