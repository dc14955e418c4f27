import { ref } from 'vue'

export const stopwatchStates = { reset: 0, running: 1, paused: 2, finished: 3 } as const
type State = (typeof stopwatchStates)[keyof typeof stopwatchStates]

/**
 * Counts milliseconds by the clock, up from a start value or down to 0. There is no timer: `getRest` computes the value
 * when it is called, so that it is also right after the page was in the background.
 */
export function useStopwatch(isCountingDown = false) {
  const state = ref<State>(stopwatchStates.reset)
  /** The start value, for a reset. */
  let set = 0
  let base = 0
  let startedAt = 0

  function getRest() {
    if (state.value !== stopwatchStates.running) return base
    const passed = Date.now() - startedAt
    if (!isCountingDown) return base + passed
    if (passed < base) return base - passed
    base = 0
    state.value = stopwatchStates.finished
    return 0
  }
  function start() {
    if (state.value === stopwatchStates.running) return
    if (state.value === stopwatchStates.finished) base = set
    startedAt = Date.now()
    state.value = stopwatchStates.running
  }
  function pause() {
    if (state.value !== stopwatchStates.running) return
    base = getRest()
    if (state.value === stopwatchStates.running) state.value = stopwatchStates.paused
  }
  function reset() {
    state.value = stopwatchStates.reset
    base = set
  }
  function setTime(milliseconds: number) {
    set = milliseconds
    reset()
  }
  return { state, getRest, start, pause, reset, setTime }
}
