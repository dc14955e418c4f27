/*
 * Checks Chinese numerals and weekdays, including input that has no words.
 */
import { expect, test } from 'vitest'
import { arabia_to_chinese, getWeekByDate } from './words'

// Eleven digits are over the limit of ten and give an empty text; "0" does too, as a 零 at the end
// is cut off.
test.each([
  ['10', '十'],
  ['15', '十五'],
  ['101', '一百零一'],
  ['1010', '一千零一十'],
  ['100000', '十万'],
  ['1,024', '一千零二十四'],
  ['100000000', '一亿'],
  ['3.7', '三'],
  ['0', ''],
  ['12345678901', ''],
  ['abc', undefined],
])('%s is %s', (text, words) => {
  expect(arabia_to_chinese(text)).toBe(words)
})

test('a date knows its weekday', () => {
  expect([getWeekByDate('2026-3-1', true), getWeekByDate('2026-3-1'), getWeekByDate('2026-3-4')]).toEqual([
    '0',
    '日',
    '三',
  ])
  expect(getWeekByDate(undefined, true)).toBe(String(new Date().getDay()))
})
