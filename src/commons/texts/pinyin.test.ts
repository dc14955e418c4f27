/*
 * Checks the conversion to capitalised syllables: runs of spaces and hyphens become one hyphen,
 * and characters outside the table vanish.
 */
import { expect, test } from 'vitest'
import { arraySearch, convertPinyin } from './pinyin'

test.each([
  ['培训班', 'PeiXunBan'],
  ['讨论 区', 'TaoLun-Qu'],
  ['Li 2班', 'Li-2Ban'],
  ['  a - b', '-a-b'],
  ['中文！😀', 'ZhongWen'],
  ['髟', ''],
  ['', ''],
])('%s is written %s', (text, written) => {
  expect(convertPinyin(text)).toBe(written)
})

test('a character has one reading', () => {
  expect(['啊', '嚓', '绿', '?'].map(arraySearch)).toEqual(['A', 'Ca', 'Lu', false])
})
