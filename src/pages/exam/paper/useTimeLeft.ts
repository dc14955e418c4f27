import { useIntervalFn } from '@vueuse/core'
import { ref } from 'vue'
import { isTimeSure, serverNow } from '@/commons/http/serverTime'
import { t } from '@/commons/texts/i18n'
import { durationText } from '@/store/exam/questions'

/** The countdown's text; tells once when the time is surely over. */
export function useTimeLeft(endTime: () => number, over: () => void) {
  const text = ref('')
  /** The device says that the time is over, and the server, which has told it before, was asked a tick ago and is silent. */
  const seemsOver = ref(false)
  let wasSure = false
  let isAsked = false
  const ticking = useIntervalFn(
    () => {
      const left = endTime() - serverNow()
      text.value = left > 0 ? durationText(left) : t('lkh.103897')
      wasSure ||= isTimeSure()
      const isUnsure = left <= 0 && !isTimeSure()
      seemsOver.value = isUnsure && isAsked && wasSure
      isAsked = isUnsure
      if (left > 0 || isUnsure) return
      ticking.pause()
      over()
    },
    1000,
    { immediate: false, immediateCallback: true },
  )
  ticking.resume()
  return {
    text,
    seemsOver,
    stop() {
      ticking.pause()
      seemsOver.value = false
    },
    /** The end was moved. */
    restart: ticking.resume,
  }
}
