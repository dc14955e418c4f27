/*
 * Checks the limits of date fields from three sides: whether a typed date is accepted, where date
 * wheels begin and end, and which times are disabled on the day of a bound. Limits are built from
 * a field's own range or from a data field's minimum and maximum, then passed to the function
 * under test with the pattern that sets its precision.
 */
import { expect, it } from 'vitest'
import {
  disabledTimes,
  isWithin,
  limitsOfField,
  limitsOfRange,
  wheelRange,
  type DateRange,
} from './dateLimits'
import { formatDate } from './dates'

/**
 * Both bounds are fixed, so the resolver for references has nothing to supply.
 */
const range = (start: string, from: string, end: string, to: string) =>
  limitsOfRange(
    {
      startDate: { operator: start as '>', valueType: 'fixed', fixedDate: from },
      endDate: { operator: end as '<', valueType: 'fixed', fixedDate: to },
    },
    () => undefined,
  )
const march = range('>=', '2024-03-10', '<', '2024-03-20 12:00')

// Both sides are cut to the start of the pattern's unit before comparing. So "< 2024-03-20 12:00"
// refuses all of 20 March but accepts 19 March at 23:59, and "> 2020-05-01" refuses the whole year
// 2020. A month alone is tried in each limit's year: "01" fits as January 2025, while "11" fits in
// neither 2024 nor 2025. Bounds that can't be read set no limit.
it.each([
  [march, 'YYYY-MM-DD', ['2024-03-09', '2024-03-20'], ['2024-03-10', '2024-03-19 23:59']],
  [range('>', '2020-05-01', '<=', '2022-01-01'), 'YYYY', ['2020', '2023'], ['2021', '2022']],
  [limitsOfField({ min: '2024-03-15' }), 'YYYY-MM', ['2024-02', '2023-12'], ['2024-03', '2030-01']],
  [range('>=', '2024-03-10', '<=', '2024-05-20'), 'MM', ['02', '06'], ['03', '05']],
  [range('>=', '2024-12-10', '<=', '2025-01-20'), 'MM', ['02', '11'], ['12', '01']],
  [range('>', '', '<', 'no date'), 'YYYY-MM-DD', [], ['1900-01-01', '2100-01-01']],
])('%# refuses what lies beyond its bounds', (limits, pattern, refused, accepted) => {
  for (const date of refused) expect(isWithin(date, limits, pattern), date).toBe(false)
  for (const date of accepted) expect(isWithin(date, limits, pattern), date).toBe(true)
})

it('wheels end where a calendar does', () => {
  // The upper bound excludes its day, so the end of 20 March moves back one day to the 19th.
  const { min, max } = wheelRange(march, 'YYYY-MM-DD')
  expect([min, max].map(date => formatDate(date.getTime(), 'YEAR_MONTH_DAY'))).toEqual([
    '2024-03-10',
    '2024-03-19',
  ])
})

it('wheels for months alone offer those of both years', () => {
  const { min, max } = wheelRange(range('>=', '2024-12-10', '<=', '2025-01-20'), 'MM')
  // The range crosses a new year, so the start moves from December back to January 2024 and the
  // end stays in January 2025.
  expect([min.getMonth(), max > new Date(2024, 11, 31)]).toEqual([0, true])
})

it('a bound that is another field moves with it, and is open while that is empty', () => {
  const bound: DateRange = { startDate: { operator: '>=', valueType: 'dynamic', dynamicDate: [2, 'first'] } }
  expect(
    isWithin(
      '2024-01-01',
      limitsOfRange(bound, () => '2024-01-02'),
      'YYYY-MM-DD',
    ),
  ).toBe(false)
  expect(
    isWithin(
      '2024-01-01',
      limitsOfRange(bound, () => ''),
      'YYYY-MM-DD',
    ),
  ).toBe(true)
})

it('times are limited on the day of a bound alone', () => {
  // At 9 o'clock the minutes 0 to 29 are disabled, which makes 30. At 9:30 it is the seconds 0 to
  // 14, which makes 15. At 10 o'clock neither bound shares the hour, so nothing is disabled.
  const disabled = disabledTimes(limitsOfField({ min: '2024-05-06 09:30:15', max: '2024-05-06 18:00:00' }))
  expect(disabled('2024-05-06')).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8, 19, 20, 21, 22, 23])
  expect(disabled('2024-05-06', 9)).toHaveLength(30)
  expect(disabled('2024-05-06', 9, 30)).toHaveLength(15)
  expect(disabled('2024-05-06', 10)).toEqual([])
  expect(disabled('2024-05-07')).toEqual([])
})
