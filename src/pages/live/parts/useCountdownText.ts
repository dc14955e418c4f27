import { useNow } from '@vueuse/core'
import { computed } from 'vue'
import { liveStatus, type Gensee } from '@/api/live'
import { countDownDateTime } from '@/commons/formats/time'
import { captioned, t } from '@/commons/texts/i18n'
import { isToCome } from './followStart'

/** "距开播: 0天00:12:30", until the live has started. Guests from outside have the device's clock alone. */
export function useCountdownText(
  live: () => Pick<Gensee, 'startTime' | 'status'> | undefined,
  now: () => number = Date.now,
) {
  const tick = useNow({ interval: 1000 })
  return computed(() => {
    const { startTime, status } = live() ?? {}
    // Read, so that each second counts.
    if (!startTime || !tick.value) return ''
    // One that was given before its time is over all the same.
    const left = status === liveStatus.over ? '' : countDownDateTime(startTime, now())
    if (left) return captioned('lkh.103935', left)
    return isToCome({ status }) ? captioned('lkh.103935', '00:00:00:00') : t('lkh.1068265')
  })
}
