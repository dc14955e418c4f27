/*
 * Checks which typed addresses a web page opens with, and which come out empty.
 */
import { expect, it } from 'vitest'
import { pageAddress } from './pageAddress'

// A text with a scheme counts as whole whatever its type, so a script address stays empty even as
// h5. The stored sheet's path resolves against the current page.
it.each([
  ['www.example.org/a', undefined, 'http://www.example.org/a'],
  ['www.example.org:8080/a', undefined, 'http://www.example.org:8080/a'],
  ['https://example.org/a?b=c', undefined, 'https://example.org/a?b=c'],
  ['http://localhost:5173/media/a.html', undefined, 'http://localhost:5173/media/a.html'],
  ['foo', undefined, ''],
  ['javascript:alert(1)', undefined, ''],
  ['javascript:alert(1)', 'h5', ''],
  [' JavaScript:alert(1)//www.example.org', 'excel', ''],
  ['data:text/html,a', 'excel', ''],
  ['/sheets/1.html', 'excel', new URL('/sheets/1.html', location.href).href],
])('%s as %s opens %s', (url, type, address) => expect(pageAddress(url, type)).toBe(address))
