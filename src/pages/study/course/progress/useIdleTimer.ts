import { useIntervalFn } from '@vueuse/core'
import { antiBrushRule } from '@/store/study/guards'

/**
 * Asks after the company's time whether somebody is there. `start` while it runs changes nothing; `reset` gives the full
 * time again. A company that names no time asks nobody.
 */
export function useIdleTimer(onTimeout: () => void) {
  let limit = 0
  let startedAt = 0

  const { pause, resume, isActive } = useIntervalFn(
    () => {
      if (Date.now() - startedAt <= limit) return
      pause()
      onTimeout()
    },
    1000,
    { immediate: false },
  )

  return {
    start(type: 'video' | 'audio' = 'video') {
      // The company's rules may arrive after the page that keeps the time.
      const { appEnableAuti, appAudio, appPauseTime } = antiBrushRule()
      const isWanted = Number(appEnableAuti) === 1 && (type === 'video' || Number(appAudio) === 1)
      if (!isWanted) return pause()
      if (isActive.value) return
      limit = (parseInt(String(appPauseTime), 10) || 0) * 60_000
      if (!limit) return
      startedAt = Date.now()
      resume()
    },
    reset: () => void (startedAt = Date.now()),
    stop: pause,
  }
}
