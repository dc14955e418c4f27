import { useIntervalFn } from '@vueuse/core'
import { ref } from 'vue'
import { isTimeSure, serverNow } from '@/commons/http/serverTime'
import { t } from '@/commons/texts/i18n'
import { durationText } from '@/store/exam/questions'

/** The countdown's text; tells once when the time is surely over. */
export function useTimeLeft(endTime: () => number, over: () => void) {
  const text = ref('')
  const ticking = useIntervalFn(
    () => {
      const left = endTime() - serverNow()
      text.value = left > 0 ? durationText(left) : t('lkh.103897')
      if (left > 0 || !isTimeSure()) return
      ticking.pause()
      over()
    },
    1000,
    { immediate: false, immediateCallback: true },
  )
  ticking.resume()
  return {
    text,
    stop: ticking.pause,
    /** The end was moved. */
    restart: ticking.resume,
  }
}
