/*
 * Checks that pasted and full-width input is reduced to plain codes, digits and numbers.
 */
import { expect, test } from 'vitest'
import { codeOf, digitsOf, numberText } from './typed'

// 86 goes only before an 11-digit number that starts with 1, so "861 234" keeps it.
test.each([
  ['138 0013 8000', '13800138000'],
  ['+86 138-0013-8000', '13800138000'],
  ['008613800138000', '13800138000'],
  ['\u202d１３８００１３８０００\u202c', '13800138000'],
  ['861 234', '861234'],
])('%s', (pasted, digits) => expect(digitsOf(pasted)).toBe(digits))

test('a code keeps its letters and their marks', () => expect(codeOf(' AB-１２ c\n')).toBe('AB-12c'))

test.each([
  ['1,200.50', '1200.50'],
  ['3 000', '3000'],
  ['￥300', '300'],
  ['１２。５', '12.5'],
  ['1,5', '1,5'],
  ['三', '三'],
  ['', ''],
])('the number %s', (pasted, number) => expect(numberText(pasted)).toBe(number))
