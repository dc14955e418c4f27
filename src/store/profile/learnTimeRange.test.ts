/*
 * Checks the preset ranges and the change of single months against a fixed time, so the results
 * don't depend on the day of the run.
 */
import { expect, test } from 'vitest'
import { presetRange, withMonth } from './learnTimeRange'

/**
 * Months count from 0, so 4 is May: 17 May 2024, 10:00 local time.
 */
const now = new Date(2024, 4, 17, 10).getTime()
const days = (range?: ReturnType<typeof withMonth>) =>
  range && [range.start.englishTest, range.end.englishTest, range.selected]

test('ranges begin and end with whole days of the local clock', () => {
  expect(days(presetRange(0, now))).toEqual(['2024-01-01', '2024-05-17', 0])
  expect(days(presetRange(2, now))).toEqual(['2024-05-01', '2024-05-17', 2])
  const last = presetRange(1, now)
  expect(days(last)).toEqual(['2023-01-01', '2023-12-31', 1])
  expect(last.end.timeString).toBe(new Date(2024, 0).getTime() - 1)
})

test('one month may be the whole range, but none can end before it starts', () => {
  const march = withMonth(presetRange(0, now), 'end', '2024-03')!
  expect(days(march)).toEqual(['2024-01-01', '2024-03-31', 3])
  expect(days(withMonth(march, 'start', '2024-03'))).toEqual(['2024-03-01', '2024-03-31', 3])
  // April would start on 1 April, after the end on 31 March, so there is no range.
  expect(withMonth(march, 'start', '2024-04')).toBeUndefined()
})
