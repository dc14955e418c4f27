import { expect, test } from 'vitest'
import { Base64 } from './base64'

test.each([
  ['abc', 'YWJj'],
  ['a\r\nb', 'YQpi'],
  ['学院é', '5a2m6Zmiw6k='],
  // Two surrogates of three bytes each, not the four bytes of UTF-8.
  ['😀', '7aC97biA'],
])('%j', (text, code) => {
  expect(Base64.encode(text)).toBe(code)
  expect(Base64.decode(`${code.slice(0, 2)}\n ${code.slice(2)}`)).toBe(text.replace('\r', ''))
})
