/*
 * Drives the question clock with fake timers, which move `Date.now()` too, so absences can be
 * measured without waiting.
 */
import { effectScope } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useQuestionTime } from './useQuestionTime'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/**
 * The effect scope stands in for a component, and stopping it disposes of the clock.
 */
function clock() {
  const said: (number | 'over')[] = []
  const scope = effectScope()
  const time = scope.run(() =>
    useQuestionTime({ over: () => said.push('over'), missed: count => said.push(count) }),
  )!
  time.start(10)
  return { time, said, end: () => scope.stop() }
}
const away = (seconds: number) => {
  document.dispatchEvent(new Event('pause'))
  vi.advanceTimersByTime(seconds * 1000)
  document.dispatchEvent(new Event('resume'))
}

test('the time is over a moment after the nought; an answer before that counts', () => {
  const { time, said, end } = clock()
  vi.advanceTimersByTime(10_399)
  expect([time.left.value, said]).toEqual([0, []])
  // Starting again one millisecond before the end clears the pending `over`, so `said` gets it
  // once.
  time.start(10)
  vi.advanceTimersByTime(10_400)
  expect(said).toEqual(['over'])
  end()
})

// After 7 of 10 seconds, 5 away give (5 - 7) / 10, cut to 0, and 3 stay left; 100 give 93 / 10, so
// 9 are missed.
test.each([
  ['a short absence costs no time', 5, 3, []],
  ['a long one costs questions', 100, 3, [9]],
])('%s', (_, seconds, left, expected) => {
  const { time, said, end } = clock()
  vi.advanceTimersByTime(7000)
  away(seconds)
  expect([time.left.value, said]).toEqual([left, expected])
  end()
})
