/*
 * Checks the texts and steps that describe a lecturer's teaching, mainly at the edges where one
 * result gives way to the next.
 */
import { expect, test } from 'vitest'
import { speak } from '@/commons/texts/i18n'
import { courseScore, levelOf, teachingTimeText } from './teachingTexts'

speak('zh_cn', {
  'lkh.common.property.110404': '分钟',
  'lkh.common.property.unit.02': '小时',
})

test.each([
  [0, '0'],
  [-10, '0'],
  [45, '+45分钟'],
  [60, '+1小时'],
  [125, '+2小时5分钟'],
])('%i minutes of teaching', (minutes, text) => expect(teachingTimeText(minutes)).toBe(text))

// Text counts as its number, and -5 is first raised to 0; '-' is no number, so it has no level.
test.each([
  [-5, 'low'],
  [29.99, 'low'],
  [30, 'middle'],
  [59.99, 'middle'],
  ['60', 'high'],
  [100, 'high'],
  [100.01, undefined],
  ['-', undefined],
])('a satisfaction of %s is %s', (number, level) => expect(levelOf(number)).toBe(level))

test('a rating shows as points of ten', () =>
  expect([87, 0, undefined, 100].map(courseScore)).toEqual(['8.7', '0.0', '0.0', '10.0']))
