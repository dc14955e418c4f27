/*
 * Checks that nulls and numeric ids are cleaned from replies without copying more than needed.
 */
import { expect, test } from 'vitest'
import { cleanReply } from './cleanReply'

test('keys with null go, at any depth, and entries of lists keep their places', () => {
  const reply = {
    id: '1',
    cover: null,
    rows: [null, { name: null, size: 0, text: '' }],
    person: { unit: null },
  }
  expect(Object.keys(cleanReply(reply))).toEqual(['id', 'rows', 'person'])
  expect(cleanReply(reply)).toStrictEqual({ id: '1', rows: [null, { size: 0, text: '' }], person: {} })
  // The reply passed in must not change: cleaning works on a copy.
  expect(reply.cover).toBeNull()
})

test('what has no null is not copied, and a file stays the file', () => {
  const file = new Blob(['x'])
  const reply = { rows: [{ id: '1', file }] }
  // `toBe` checks identity: with nothing to clean, the same object must come back.
  expect(cleanReply(reply)).toBe(reply)
  expect(cleanReply({ ...reply, none: null }).rows[0]!.file).toBe(file)
})

// Names decide, not values: `size` is 12 like `id`, but stays a number.
test('ids are texts, but for the 0 that names nothing', () => {
  const reply = cleanReply({
    id: 12,
    courseIds: [3, 4],
    parentId: 0,
    size: 12,
    rows: [{ memberId: 5 }],
  } as object)
  expect(reply).toEqual({ id: '12', courseIds: ['3', '4'], parentId: 0, size: 12, rows: [{ memberId: '5' }] })
})
