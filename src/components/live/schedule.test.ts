/*
 * Checks the action offered for a live, the limits of the countdown and the dates of the schedule.
 * `live` builds one that can be booked, and each case changes only the fields it is about.
 */
import { expect, test } from 'vitest'
import type { ScheduledLive } from '@/api/live'
import { actionOf, deadLineOf, scheduleDays } from './schedule'

const now = Date.UTC(2026, 2, 4, 9)
const live = (changes: Partial<ScheduledLive>): ScheduledLive => ({
  id: 'live-1',
  subject: '',
  status: 1,
  startTime: now + 600_000,
  liveType: 1,
  subStatus: 0,
  ...changes,
})

// The status is checked before `lecturer`, so even the lecturer gets `enter` once the live is on
// air.
test.each<[string, Partial<ScheduledLive>, string]>([
  ['can be booked', {}, 'book'],
  ['is booked', { subStatus: 1 }, 'cancel'],
  ['is given by the member', { lecturer: true }, 'give'],
  ['cannot be booked', { liveType: 2 }, 'enter'],
  ['is on air', { status: 2, lecturer: true }, 'enter'],
  ['is over', { status: 3 }, 'replay'],
])('a live that %s', (_name, changes, action) => expect(actionOf(live(changes))).toBe(action))

test('only a live that starts within the hour counts down', () => {
  expect(deadLineOf(live({}), now)).toBe(600_000)
  expect(deadLineOf(live({ startTime: now + 7_200_000 }), now)).toBeUndefined()
  expect(deadLineOf(live({ startTime: now - 1 }), now)).toBeUndefined()
})

test('the days follow each other over the end of a month', () => {
  // Months count from 0, so this is 27 February 2026, late in the evening; the time of day must
  // not shift the dates.
  const days = scheduleDays(new Date(2026, 1, 27, 23, 30), 3)
  expect(days.map(({ date }) => new Date(date).getDate())).toEqual([27, 28, 1])
})
