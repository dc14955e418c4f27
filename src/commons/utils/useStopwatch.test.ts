/*
 * Checks the stopwatch under fake timers, which move `Date.now()` along with `pass`, so whole
 * seconds give exact milliseconds.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { stopwatchStates, useStopwatch } from './useStopwatch'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())
const pass = (seconds: number) => vi.advanceTimersByTime(seconds * 1000)

test('pauses do not count', () => {
  const watch = useStopwatch()
  watch.start()
  pass(5)
  watch.pause()
  pass(3)
  watch.start()
  pass(2)
  expect(watch.getRest()).toBe(7000)
  watch.reset()
  expect(watch.getRest()).toBe(0)
})

test('a countdown ends at 0 and goes back to its start', () => {
  const watch = useStopwatch(true)
  watch.setTime(10_000)
  watch.start()
  pass(4)
  expect(watch.getRest()).toBe(6000)
  pass(7)
  // 4 + 7 seconds exceed the 10. This call itself sets the state to finished, so it has to come
  // before the state is read.
  expect(watch.getRest()).toBe(0)
  expect(watch.state.value).toBe(stopwatchStates.finished)
  watch.reset()
  expect(watch.getRest()).toBe(10_000)
})
