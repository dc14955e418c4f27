/*
 * Checks which values a form treats as equal, trying each pair in both directions.
 */
import { expect, test } from 'vitest'
import { isSameValue } from './paths'

// Only decimals that are all zeros are dropped: '1300.00' becomes '1300', but '2.10' stays
// different from '2.1'.
test.each([
  ['a number and its text', 12, '12', true],
  ['an amount with its decimals', '1300', '1300.00', true],
  ['a chapter', '2.1', '2.10', false],
  ['a switch', 'false', 0, true],
  ['a day with its first second', '2027-01-01', '2027-01-01 00:00:00', true],
  ['a day in milliseconds', '2027-01-01', new Date(2027, 0, 1).getTime(), true],
  ['a missing field', [{ id: 1 }], [{ id: '1', note: '' }], true],
  ['a person who is told by the id', { detail: { id: 'a', name: '王' } }, { ids: 'a' }, true],
  ['another person', { detail: { id: 'a', name: '王' } }, { ids: 'b' }, false],
])('compares %s as people read it', (_, one, other, isSame) => {
  expect(isSameValue(one, other)).toBe(isSame)
  // Swapped, since the ids alone can stand on either side.
  expect(isSameValue(other, one)).toBe(isSame)
})
