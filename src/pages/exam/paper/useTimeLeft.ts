import { useIntervalFn } from '@vueuse/core'
import { ref } from 'vue'
import type { ServerClock } from '@/commons/http/serverTime'
import { t } from '@/commons/texts/i18n'
import { durationText } from '@/store/exam/questions'

const second = 1000
/** Ticks may be late on a busy device. */
const longestTick = 5 * second

/**
 * The countdown's text; tells once when the time is over, and whether the server has said so. It is asked again at the end,
 * and whenever the device's clock was set or the device has slept.
 */
export function useTimeLeft(endTime: () => number, clock: ServerClock, over: (isSure: boolean) => void) {
  const text = ref('')
  let last = Date.now()
  const left = () => endTime() - clock.now()
  const ask = () =>
    clock.ask().then(
      () => true,
      () => false,
    )

  async function tick() {
    const passed = Date.now() - last
    last = Date.now()
    if (passed < 0 || passed > longestTick) void ask()
    text.value = left() > 0 ? durationText(left()) : t('lkh.103897')
    if (left() > 0) return
    ticking.pause()
    const isSure = await ask()
    if (left() > 0) ticking.resume()
    else over(isSure)
  }
  const ticking = useIntervalFn(tick, second, { immediate: false, immediateCallback: true })
  ticking.resume()
  return {
    text,
    stop: ticking.pause,
    /** The end was moved. */
    restart: ticking.resume,
  }
}
