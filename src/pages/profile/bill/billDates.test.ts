/*
 * Checks the date helpers of the yearly bill.
 */
import { expect, test } from 'vitest'
import { dateType, endDate, filterTime, getInterval, startDate } from './billDates'

test('days are read from their digits, and a year is counted with both its ends', () => {
  expect(filterTime(20230115)).toBe('2023-01-15')
  expect(dateType('2023-01-15 08:00')).toBe('01.15')
  expect([filterTime(), dateType('')]).toEqual(['', ''])
  // From January 1 to December 31, 2023 lies a difference of 364 days, and one is added for the
  // first day.
  expect([2023, 2024].map(year => getInterval(startDate(year), endDate(year)))).toEqual([365, 366])
  expect(getInterval('2023-01-01', '2023-01-01')).toBe(0)
  expect(getInterval('', '2023-01-01')).toBe(0)
})
