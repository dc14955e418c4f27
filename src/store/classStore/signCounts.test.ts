/*
 * Checks that countTabs puts counts into the order of the tabs, and copes with a zero total and
 * missing counts.
 */
import { expect, test } from 'vitest'
import { countTabs } from './signCounts'

// In the first row the total is 0, so it is summed: 3 + 1 + 0 + 2 = 6. The last two counts swap
// because status 4 has its tab before status 3.
test.each([
  [
    [0, 3, 1, 0, 2],
    [6, 3, 1, 2, 0],
  ],
  [
    [9, 3, 1],
    [9, 3, 1, 0, 0],
  ],
  [[], [0, 0, 0, 0, 0]],
])('counts %j fill the tabs with %j', (counts, expected) => {
  // Starts at 7, so a tab that is not written shows up as a wrong number.
  const tabs = expected.map(() => ({ name: '', num: 7 }))
  expect(countTabs(tabs, counts).map(({ num }) => num)).toEqual(expected)
})
