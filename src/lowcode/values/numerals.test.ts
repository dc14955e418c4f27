/*
 * Covers the irregular spots: a leading ten, runs of zeros and an empty group of ten thousands.
 */
import { expect, it } from 'vitest'
import { toChineseNumeral } from './numerals'

it.each([
  [1, '一'],
  [10, '十'],
  [11, '十一'],
  [21, '二十一'],
  [100, '一百'],
  [101, '一百零一'],
  [110, '一百一十'],
  [10_010, '一万零一十'],
  [100_000, '十万'],
  [100_000_001, '一亿零一'],
])('%d is %s', (number, said) => expect(toChineseNumeral(number)).toBe(said))
