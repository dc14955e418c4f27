import { useIntervalFn } from '@vueuse/core'
import { ref } from 'vue'

/**
 * Seconds that are left, counted by the clock: a page that slept in the background shows the right number when it
 * comes back. Starting again replaces the running count.
 */
export function useCountdown() {
  const left = ref(0)
  let end = 0
  const timer = useIntervalFn(
    () => {
      left.value = Math.max(0, Math.ceil((end - Date.now()) / 1000))
      if (!left.value) timer.pause()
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
    stop() {
      timer.pause()
      left.value = 0
    },
  }
}
