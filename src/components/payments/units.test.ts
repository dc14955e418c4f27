/*
 * Checks that floating-point remainders, as in 3 × 0.07, never reach the coins.
 */
import { expect, test } from 'vitest'
import { coinsFor } from './units'

test.each([
  [50, 1.15, 57.5],
  [3, 0.07, 0.21],
  [30, 10, 300],
])('%s of money at %s is %s coins', (price, rate, coins) => expect(coinsFor(price, rate)).toBe(coins))
