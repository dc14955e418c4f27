/*
 * Takes a two-page list through paging, an action on all rows and a new search, checking which
 * edits survive.
 */
import { expect, test } from 'vitest'
import { shallowRef } from 'vue'
import { useChangedRows } from './useChangedRows'
import type { ListRecord } from './useInterfaceBinding'

const pages = [
  [{ id: 1 }, { id: 2 }],
  [{ id: 3 }, { id: 4 }],
]

test('what was changed on one page is there on the way back, and belongs to the list meanwhile', () => {
  const records = shallowRef<readonly ListRecord[]>([])
  const { turn, all, takeOver } = useChangedRows(records)
  // Both pages have two rows, so page 1 starts at index 2.
  const show = (page: number, question = 'all') => (records.value = turn(pages[page]!, page * 2, question))
  show(0)
  records.value = [{ id: 1, note: 'one' }, records.value[1]!]
  show(1)
  expect(records.value).toEqual(pages[1])
  expect(all.value).toEqual([{ id: 1, note: 'one' }, ...pages[1]!])

  // An action changes all rows.
  records.value = takeOver(all.value.map(row => ({ ...row, left: 0 })))
  expect(records.value).toEqual([
    { id: 3, left: 0 },
    { id: 4, left: 0 },
  ])
  show(0)
  // Row 2 was unedited and not shown during the action, so `all` lacked it and it got no `left`.
  expect(records.value).toEqual([{ id: 1, note: 'one', left: 0 }, { id: 2 }])
  // Rows 3 and 4 now count as edited through `left`.
  expect(all.value).toHaveLength(4)

  // Another question drops all edits, even on the same page.
  show(0, 'some')
  expect(all.value).toEqual(pages[0])
})
