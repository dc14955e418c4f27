/*
 * Checks that typed sizes take the unit of their box, that zero or unreadable input removes a
 * size, and that a new unit leaves the numbers as they are.
 */
import { expect, test } from 'vitest'
import { shownSize, withSize, withUnit } from './boxValues'

// '12rem' becomes '12px' because the typed unit is dropped and this box has no `unit`.
test.each([
  ['12', '12px'],
  ['12rem', '12px'],
  ['50%', '50%'],
  ['auto', 'auto'],
  ['-4', '-4px'],
  ['0', undefined],
  ['', undefined],
  ['wide', undefined],
])('a size typed as "%s" is kept as %s', (typed, kept) => {
  expect(withSize({ marginTop: '3px', overflow: 'auto' }, 'marginTop', typed).marginTop).toBe(kept)
})

test('another unit changes the numbers of the box alone', () => {
  const box = { paddingTop: '12px', width: '50%', height: 'auto', overflow: 'hidden', unit: 'px' }
  const changed = withUnit(box, 'rem')
  expect(changed).toEqual({ ...box, paddingTop: '12rem', unit: 'rem' })
  expect(shownSize(changed, 'paddingTop')).toBe('12')
})
