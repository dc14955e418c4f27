import { expect, test } from 'vitest'
import { passwordFraction } from './passwords'

test.each([
  ['abcdefgh', 1],
  ['abcABC123', 2],
  ['abcdefghi123', 2],
  ['abcdefghA123', 3],
  ['abcA12!?', 3],
  ['a'.repeat(21), 1],
  // Too short or too long to score for its length: the mixture alone counts.
  ['aA1!?', 3],
  ['!?!?!?!?!?!?', 2],
  // Full-width digits are no digits.
  ['abcABC１２３', 2],
])('rates %s as %i', (text, strength) => expect(passwordFraction(text)).toBe(strength))
