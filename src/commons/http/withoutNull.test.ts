/*
 * Checks that `withoutNull` drops null keys without touching its input, and copies only where
 * something changed.
 */
import { expect, test } from 'vitest'
import { withoutNull } from './withoutNull'

test('keys with null go, at any depth, and entries of lists keep their places', () => {
  const reply = {
    id: '1',
    cover: null,
    rows: [null, { name: null, size: 0, text: '' }],
    person: { unit: null },
  }
  expect(Object.keys(withoutNull(reply))).toEqual(['id', 'rows', 'person'])
  // `toStrictEqual` also fails on a key left behind as `undefined`, which `toEqual` would let
  // pass.
  expect(withoutNull(reply)).toStrictEqual({ id: '1', rows: [null, { size: 0, text: '' }], person: {} })
  expect(reply.cover).toBeNull()
})

test('what has no null is not copied, and a file stays the file', () => {
  const file = new Blob(['x'])
  const reply = { rows: [{ id: '1', file }] }
  expect(withoutNull(reply)).toBe(reply)
  expect(withoutNull({ ...reply, none: null }).rows[0]!.file).toBe(file)
})
