/*
 * Checks the numbers of a header and the day intervals of the learner's centre. Expected moments
 * are built in local time, like the bounds themselves.
 */
import { expect, test } from 'vitest'
import { getThousand } from './getThousand'
import { presetRange } from '@/store/profile/learnTimeRange'
import { intervalOf, withDay } from './interval'

test('numbers of a header are cut, and only above ten thousand', () => {
  // parseFloat strips the translated unit. 123,456 gives 12.34 and not 12.35, because it is cut,
  // and 10,000 itself is still shown whole.
  expect([0, 9999, 10_000, 10_001, 123_456].map(getThousand).map(text => parseFloat(text))).toEqual([
    0, 9999, 10_000, 1, 12.34,
  ])
})

test('intervals hold whole days: this year goes on to the end of today, last year to its own', () => {
  const now = new Date(2026, 4, 17, 10).getTime()
  // The end is the last millisecond of its day; one more makes it the next midnight, which is
  // easier to state.
  const times = ({ selectStartTimeObj, selectEndTimeObj }: ReturnType<typeof intervalOf>) => [
    selectStartTimeObj.timestamp,
    selectEndTimeObj.timestamp + 1,
  ]
  const at = (year: number, month = 0, day = 1) => new Date(year, month, day).getTime()
  expect(times(intervalOf(presetRange(0, now)))).toEqual([at(2026), at(2026, 4, 18)])
  expect(times(intervalOf(presetRange(1, now)))).toEqual([at(2025), at(2026)])

  const oneDay = withDay(
    withDay(intervalOf(presetRange(0, now)), 'start', '2026-03-02')!,
    'end',
    '2026-03-02',
  )!
  expect(times(oneDay)).toEqual([at(2026, 2, 2), at(2026, 2, 3)])
  expect(withDay(oneDay, 'end', '2026-03-01')).toBeUndefined()
})
