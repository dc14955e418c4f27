import { onScopeDispose, ref } from 'vue'
import { followApp } from '@/commons/shell/followApp'
import { useIsGone } from '@/commons/utils/useIsGone'

/** How long the nought stands before the time is over. */
const lastMoment = 400

/**
 * The seconds for one question after the other. They stand still while the member is away; who stays away for whole
 * questions has missed these.
 */
export function useQuestionTime({ over, missed }: { over: () => void; missed: (count: number) => void }) {
  const left = ref(0)
  let period = 0
  let timer: ReturnType<typeof setTimeout> | undefined
  let leftAt = 0

  function show(seconds: number) {
    left.value = seconds
    clearTimeout(timer)
    timer = seconds ? setTimeout(() => show(seconds - 1), 1000) : setTimeout(over, lastMoment)
  }
  function stop() {
    clearTimeout(timer)
    timer = undefined
    leftAt = 0
  }

  followApp({
    pause() {
      // The last moment runs out in any case.
      if (!timer || !left.value) return
      stop()
      leftAt = Date.now()
    },
    resume() {
      if (!leftAt) return
      const away = Math.floor((Date.now() - leftAt) / 1000)
      leftAt = 0
      const count = Math.trunc((away - (period - left.value)) / period)
      if (count > 0) missed(count)
      else show(left.value)
    },
  })
  onScopeDispose(stop)
  const isGone = useIsGone()

  return {
    left,
    stop,
    /** An answer that comes when the member has left starts nothing. */
    start(seconds: number) {
      stop()
      if (isGone()) return
      period = seconds
      show(seconds)
    },
  }
}
