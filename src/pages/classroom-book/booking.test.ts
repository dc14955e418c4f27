/*
 * Checks the booking form's rules one broken field at a time, then the arithmetic of weeks on
 * dates of the local clock.
 */
import { expect, test } from 'vitest'
import { wrongWith } from './bookingRules'
import { daysFrom, mondayOf, weeksOf } from './week'

/**
 * Valid as it stands; each case below spoils one field of it.
 */
const form = { classroomId: 'a', start: '2026-05-07 09:30', end: '2026-05-07 11:00', purpose: 'b' }
test.each([
  [{}, undefined],
  [{ classroomId: '' }, 'classroomId'],
  [{ start: '' }, 'start'],
  [{ end: '2026-05-07 09:30' }, 'end'],
  [{ purpose: ' ' }, 'purpose'],
])('a booking with %j is wrong at %s', (change, field) =>
  expect(wrongWith({ ...form, ...change })?.field).toBe(field),
)

test('weeks begin on Mondays and belong to the year that they begin in', () => {
  const day = (date?: Date) => date && [date.getFullYear(), date.getMonth() + 1, date.getDate()].join('-')
  // 17 May 2026 is a Sunday, so even at 23:00 its week began six days before.
  expect(day(mondayOf(new Date(2026, 4, 17, 23).getTime()))).toBe('2026-5-11')
  expect(
    daysFrom(new Date(2026, 4, 11))
      .map(day)
      .at(-1),
  ).toBe('2026-5-18')
  const weeks = weeksOf(2026)
  expect([day(weeks[0]), day(weeks.at(-1)), weeks.length]).toEqual(['2026-1-5', '2026-12-28', 52])
  // 1 January 2024 is itself a Monday and counts.
  expect(day(weeksOf(2024)[0])).toBe('2024-1-1')
})
