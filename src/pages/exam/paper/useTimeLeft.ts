import { useIntervalFn } from '@vueuse/core'
import { ref } from 'vue'
import { t } from '@/commons/texts/i18n'
import { durationText } from '@/store/exam/questions'

/** The countdown's text; tells once when the time is over. */
export function useTimeLeft(endsAt: () => number, over: () => void) {
  const text = ref('')
  function tick() {
    const left = endsAt() - Date.now()
    text.value = left > 0 ? durationText(left) : t('lkh.103897')
    if (left > 0) return
    clock.pause()
    over()
  }
  const clock = useIntervalFn(tick, 1000, { immediate: false, immediateCallback: true })
  clock.resume()
  return {
    text,
    stop: clock.pause,
    /** The end was moved. */
    restart: clock.resume,
  }
}
