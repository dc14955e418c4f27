/*
 * February 2026 starts on a Sunday: 6 days before it plus 28 fill 5 weeks.
 */
import { expect, test } from 'vitest'
import { turned, weeksOf } from './month'

test('weeks begin on Monday and hold the whole month', () => {
  const weeks = weeksOf('2026-02')
  expect([weeks.length, weeks[0]![0], weeks.at(-1)![6]]).toEqual([5, '2026-01-26', '2026-03-01'])
  expect(turned('2026-12', 1)).toBe('2027-01')
})
