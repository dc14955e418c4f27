/*
 * Checks how chosen records are read, stored, compared and matched with their ids.
 */
import { expect, test } from 'vitest'
import { agreed, choiceOf, comparableChoice, recordsOf } from './chosenValue'

test.each([
  [undefined, []],
  [{ detail: { path: '' } }, []],
  [{ detail: [], ids: '' }, []],
  [{ detail: { text: '', html: '' } }, []],
  [{ detail: { id: 'a' } }, [{ id: 'a' }]],
  [{ detail: [{ id: 'a' }, { id: 'b' }], ids: 'a,b' }, [{ id: 'a' }, { id: 'b' }]],
  // Actions may write only the ids.
  [{ ids: 'a,b' }, [{ id: 'a' }, { id: 'b' }]],
])('%j holds %j', (value, records) => {
  expect(recordsOf(value)).toEqual(records)
  // A value with only ids has no `detail`, so the whole object is compared and the string is not
  // empty.
  expect(comparableChoice(value) !== '').toBe(records.length > 0)
})

test('a choice is stored as one record, or as a list with its ids', () => {
  const records = [{ id: 'a' }, { id: 'b' }]
  expect(choiceOf(records, true)).toEqual({ detail: records, ids: 'a,b' })
  // A single choice keeps the first record and no ids.
  expect(choiceOf(records, false)).toEqual({ detail: { id: 'a' } })
  expect(choiceOf([], false, { path: '' })).toEqual({ detail: { path: '' } })
})

test('records and ids of a choice tell of the same, whichever of them was written', () => {
  const [a, b] = [[{ id: 'a' }], [{ id: 'b' }]]
  const before = { detail: a, ids: 'a' }
  // `detail` is still the same array, so the ids are the new part. The records are emptied, and
  // `recordsOf` then reads 'b' from the ids.
  expect(agreed(before, { detail: a, ids: 'b' })).toEqual({ detail: [], ids: 'b' })
  expect(agreed(before, { detail: b, ids: 'a' })).toEqual({ detail: b, ids: 'b' })
  // Empty ids do not win over new records; they are rebuilt from them.
  expect(agreed(before, { detail: b, ids: '' })).toEqual({ detail: b, ids: 'b' })
  expect(agreed(before, { detail: [], ids: 'b' })).toEqual({ detail: [], ids: 'b' })
})
