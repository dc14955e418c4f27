/*
 * Checks what `clearDecimal` leaves of typed text at the limit, after the point and with leading
 * zeros.
 */
import { expect, test } from 'vitest'
import { clearDecimal } from './scoreInput'

test.each([
  ['101', 100, '100'],
  ['10.5', 10, '10'],
  ['12.34', 100, '12.3'],
  ['7.', 100, '7.'],
  ['05', 100, '5'],
  ['0', 100, '0'],
  ['00', 100, ''],
  ['good', 100, ''],
])('%s of %i stays %j', (typed, most, left) => expect(clearDecimal(typed, most)).toBe(left))
