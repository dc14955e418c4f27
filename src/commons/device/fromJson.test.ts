/*
 * Checks that recordFrom returns the parsed record without its `null` fields, or the fallback if
 * the text is invalid or has another form.
 */
import { expect, test } from 'vitest'
import { recordFrom } from './fromJson'

test.each([
  ['{"a":1,"b":null}', {}, { a: 1 }],
  ['[null,{"b":null}]', [], [null, {}]],
  ['"{}"', {}, {}],
  ['5', {}, {}],
  ['{"a":1}', [], []],
  ['[1]', { a: 1 }, { a: 1 }],
  ['{"a":', undefined, undefined],
  [null, 0, 0],
  ['1', 0, 1],
])('%s where %j is expected', (text, otherwise, record) =>
  expect(recordFrom<unknown>(text, otherwise)).toStrictEqual(record),
)
