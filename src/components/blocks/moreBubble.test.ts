/*
 * Checks the bubble while it grows, where 30 gives 2 × 30 = 60 pixels, and on both sides of 70.
 */
import { expect, test } from 'vitest'
import { moreBubble } from './moreBubble'

test.each([
  [30, false, { width: '60px', insetInlineEnd: '0px' }],
  [69, false, { width: '90px', insetInlineEnd: '14px' }],
  [70, true, { width: '90px', insetInlineEnd: '15px' }],
])('a row pulled %i px past its end: sure %s', (pulled, isSure, circle) => {
  expect(moreBubble(pulled)).toMatchObject({ isSure, circle })
})
