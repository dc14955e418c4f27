/*
 * Runs `priceCase` through labels and amounts. The full amount stands before the discounted one,
 * and a null label gives undefined despite its amounts.
 */
import { expect, test } from 'vitest'
import { priceCase } from './price'

test.each([
  [0, 1000, 1000, 'members'],
  [1, 1000, 800, 'reduced'],
  [1, 1000, 1000, 'full'],
  [1, 1000, 0, 'free'],
  [2, 0, 0, 'free'],
  [1, 0, 0, undefined],
  [null, 1000, 800, undefined],
])('label %s with %s and %s to pay is "%s"', (label, coin, discountCoin, expected) => {
  expect(priceCase({ id: '1', name: '', resourceType: 1, label, coin, discountCoin })).toBe(expected)
})
