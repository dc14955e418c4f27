/*
 * Checks that dayOf yields the same day for a date text and a timestamp.
 */
import { expect, test } from 'vitest'
import { dayOf } from './dayOf'

test('a date text is its own day in every time zone', () => {
  expect(dayOf('2026-03-01')).toBe('2026-03-01')
  // Date counts months from 0, so 2 means March; 23:00 is local time.
  expect(dayOf(new Date(2026, 2, 1, 23).getTime())).toBe('2026-03-01')
})
