/*
 * Checks that a countdown past its end calls its handler only once the time is sure, and that it
 * seems over before that only if the time was sure earlier.
 */
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { useTimeLeft } from './useTimeLeft'

const clock = vi.hoisted(() => ({ now: 0, isSure: false }))
vi.mock('@/commons/http/serverTime', () => ({ serverNow: () => clock.now, isTimeSure: () => clock.isSure }))

const minute = 60_000
test.each([
  ['a phone that has known the time', true],
  ['a phone whose clock is far ahead and that was never told the time', false],
])('the end of an exam on %s', (_, wasSure) => {
  vi.useFakeTimers()
  const over = vi.fn()
  clock.isSure = wasSure
  clock.now = wasSure ? 0 : 90 * minute
  // The first tick runs inside this call, so it sees the clock while it may still be sure.
  const time = effectScope().run(() => useTimeLeft(() => 40 * minute, over))!
  clock.isSure = false
  clock.now = 90 * minute
  vi.advanceTimersByTime(minute)
  expect(time.seemsOver.value).toBe(wasSure)
  expect(over).not.toHaveBeenCalled()
  clock.isSure = true
  vi.advanceTimersByTime(1000)
  expect(time.seemsOver.value).toBe(false)
  expect(over).toHaveBeenCalledOnce()
})
