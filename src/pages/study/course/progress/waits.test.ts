/*
 * Checks two waits by the clock: the rest of a refresh wait kept between visits, and the idle
 * timer. Fake timers move `Date.now()` along with the intervals, so minutes pass at once and the
 * results are exact to the second.
 */
import { effectScope } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { storageKeys } from '@/commons/device/storageKeys'
import { useIdleTimer } from './useIdleTimer'
import { restOfWait } from './useProgressRefresh'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test.each([
  ['30 s later', 30, 'c1', 9],
  ['40 s later', 40, 'c1', 0],
  ['in another course', 10, 'c2', undefined],
])('a wait of 39 s, %s', (_, secondsAway, courseId, rest) => {
  // After 30 s, 39 - 30 leaves 9; after 40 s the result would be -1 and is held at 0.
  expect(restOfWait('1000000__39__c1', courseId, 1_000_000 + secondsAway * 1000)).toBe(rest)
})

/** Starts the timer and resets it after a minute; tells after how many seconds it asks. */
function askedAfter(rule: object, type: 'video' | 'audio') {
  sessionStorage.setItem(storageKeys.rule.ANTI_BRUSH_COURSE_MECHANISM, JSON.stringify(rule))
  const scope = effectScope()
  const startedAt = Date.now()
  let seconds: number | undefined
  const timer = scope.run(() => useIdleTimer(() => (seconds = (Date.now() - startedAt) / 1000)))!
  timer.start(type)
  vi.advanceTimersByTime(60_000)
  // This second start must not matter; the reset moves the beginning to 60 s. Two minutes are then
  // reached at 180 s, but the timer asks only when the limit is exceeded, so the next tick, at 181
  // s, does it.
  timer.start(type)
  timer.reset()
  vi.advanceTimersByTime(600_000)
  scope.stop()
  return seconds
}

test.each([
  ['video', { appEnableAuti: '1', appPauseTime: '2' }, 181],
  ['audio', { appEnableAuti: 1, appPauseTime: 2 }, undefined],
  ['audio', { appEnableAuti: 1, appAudio: '1', appPauseTime: 2 }, 181],
  ['video', { appEnableAuti: '1' }, undefined],
  ['video', { appPauseTime: '2' }, undefined],
] as const)('%s under %o: somebody is asked for after %s s', (type, rule, seconds) => {
  expect(askedAfter(rule, type)).toBe(seconds)
})
