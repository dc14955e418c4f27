import { ref } from 'vue'

export const stopwatchStates = { reset: 0, running: 1, paused: 2, finished: 3 } as const
type State = (typeof stopwatchStates)[keyof typeof stopwatchStates]

/**
 * Counts milliseconds by the clock, up from a time or down from it to 0. Nothing runs in between: `getRest` works the
 * time out when it is asked, so that a page in the background loses none.
 */
export function useStopwatch(isCountingDown = false) {
  const state = ref<State>(stopwatchStates.reset)
  /** The value last set, to which a reset returns. */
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
