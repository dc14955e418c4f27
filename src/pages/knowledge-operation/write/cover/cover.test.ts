/*
 * Checks where texts of a cover break and how far its areas can be dragged.
 */
import { expect, test } from 'vitest'
import { linesOf } from './coverText'
import { heldWithin } from './dragging'

test.each([
  ['一', 40, ['一']],
  ['三个字', 40, ['三个字']],
  ['四个字呀', 40, ['四个字', '呀']],
  ['一二三四五六七八九', 35, ['一二三', '四五六', '七八九']],
  ['宽字', 5, ['宽', '字']],
  ['one two three', 85, ['one two', 'three']],
  ['endlessly', 45, ['endl', 'essl', 'y']],
])('"%s" breaks at the letter that reaches the width of %i', (text, width, lines) => {
  // Each letter counts as 10 wide, so the fourth letter reaches 40 and begins a new line.
  expect(linesOf(text, width, letters => letters.length * 10)).toEqual(lines)
})

test.each([
  ['may leave the cover', 0, -100, 300],
  ['keeps half of itself in the cover', 0.5, -50, 250],
  ['never leaves the cover', 1, 0, 200],
])('an area of 100 on a cover of 300 %s', (_, part, first, last) => {
  // With a part of 0.5, 50 of 100 are kept: -500 becomes -50, and 500 becomes 250.
  expect(heldWithin(-500, 100, 300, part)).toBe(first)
  expect(heldWithin(500, 100, 300, part)).toBe(last)
  expect(heldWithin(120, 100, 300, part)).toBe(120)
})
