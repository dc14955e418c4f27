/*
 * Moves the system time but not `performance.now()`, first with the page visible, then hidden, and
 * compares `serverNow()` and `isTimeSure()`.
 */
import { expect, test, vi } from 'vitest'
import { isTimeSure, serverNow, serverTime } from './serverTime'

const told = 1_800_000_000_000
const minute = 60_000
const read = vi.hoisted(() => vi.fn())
vi.mock('./client', () => ({ read }))

function turnAway(isAway: boolean) {
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(isAway)
  document.dispatchEvent(new Event('visibilitychange'))
}

test('a clock that is set changes no time, and a device that has slept has not stopped it', async () => {
  vi.useFakeTimers()
  // Later asks fail, so no new answer resets the gap.
  read.mockResolvedValueOnce(told).mockRejectedValue({ status: 0 })
  await serverTime()
  expect([serverNow(), isTimeSure()]).toEqual([told, true])

  vi.setSystemTime(Date.now() + 40 * minute)
  expect([serverNow(), isTimeSure()]).toEqual([told, false])

  // Hiding renews `lastGap`, so the earlier 40 minutes are dropped and only the 20 spent hidden
  // are added.
  turnAway(true)
  vi.setSystemTime(Date.now() + 20 * minute)
  turnAway(false)
  expect([serverNow(), isTimeSure()]).toEqual([told + 20 * minute, false])
})
