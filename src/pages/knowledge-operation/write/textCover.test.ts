/*
 * Checks that a line may fill its width exactly, keeps its closing blank, and ends in dots when a
 * fourth would follow.
 */
import { expect, it } from 'vitest'
import { linesOf } from './textCover'

const widthOf = (text: string) => text.length * 10

it.each([
  ['一个字', 40, ['一个字']],
  ['四个字呀', 40, ['四个字呀']],
  ['五个字的名', 40, ['五个字的', '名']],
  ['ab cd ef', 30, ['ab ', 'cd ', 'ef']],
  ['一二三四五六七八九十', 30, ['一二三', '四五六', '七八…']],
])('breaks %s', (text, widest, lines) => {
  expect(linesOf(text, widest, 3, widthOf)).toEqual(lines)
})
