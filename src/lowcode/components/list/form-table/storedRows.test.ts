/*
 * Follows rows from stored data to the table and back, then checks how duplicates are found. The
 * small column set has text, number, date, index and array columns, as each is converted
 * differently.
 */
import { expect, test } from 'vitest'
import type { FormRow, FormTableColumn } from '../../../records/formTables'
import { formData2saasData, isRepeatedValue, saasData2formData, withoutRepeats } from './storedRows'

const column = (key: string, dataType: string, more: Partial<FormTableColumn> = {}): FormTableColumn => ({
  key,
  field: { dataType },
  ...more,
})
const columns = [
  column('title', 'SHORT_TEXT'),
  column('price', 'DECIMAL'),
  column('due', 'DATE', { field: { dataType: 'DATE', attrVals: '{"format":"YEAR_MONTH_DAY"}' } }),
  { key: 'place', columnType: 'index' as const },
  { key: 'tags', columnType: 'array' as const },
]

test('rows become what they were, with dates as the table edits them, and add up', () => {
  // The third row repeats the key 'a' and is dropped. The second has no key and receives a
  // generated one. The price '0.1' is text on purpose, to show that it is still added up.
  const stored = {
    columns: [
      { key: 'a', title: '灯塔', price: '0.1', due: '2026-03-01', tags: 'none' },
      { title: '灯塔', price: 0.2, due: '' },
      { key: 'a', title: 'once more' },
    ],
  }
  // The day becomes local midnight in milliseconds, an empty date becomes null, and 'none' becomes
  // '-' because it is not a list.
  const rows = saasData2formData(stored, columns)
  expect(rows).toMatchObject([
    { key: 'a', serialNumber: '1', due: new Date(2026, 2, 1).getTime(), tags: '-', action: null },
    { key: expect.stringMatching(/./), serialNumber: '2', due: null },
  ])
  const saved = formData2saasData([{ ...rows[0]!, selected: true }, rows[1]!], columns)
  // The index column had no cell but is stored as the row's position. The total of '0.1' and 0.2
  // must be exactly 0.3, without the usual floating point remainder.
  expect(saved).toMatchObject({
    columns: [
      { due: '2026-03-01', place: '1' },
      { due: null, place: '2' },
    ],
    totalDataLength: 2,
    selectedTotalDataLength: 1,
    'column-statistics': {
      'title-statistics': { 'title-count': 2 },
      'price-statistics': { 'price-total': 0.3, 'price-average': '0.15' },
    },
  })
  expect(saved['column-statistics']).not.toHaveProperty('due-statistics')
  // The generated key was saved, so reading again must not create another one.
  expect(saasData2formData(saved, columns)).toMatchObject([{ key: 'a' }, { key: rows[1]!.key }])
})

const row = (key: string, cells: object): FormRow => ({ key, serialNumber: '', ...cells })

test('the row that was there first survives a repeat, and a number typed since makes no second one', () => {
  // Only the title is unique, so the first two rows are duplicates despite 3 and 1 copies.
  const unique = [column('title', 'SHORT_TEXT', { isUnique: true }), column('copies', 'INTEGER')]
  const [old, again, other] = [
    row('old', { title: '灯塔', copies: 3 }),
    row('again', { title: '灯塔', copies: 1 }),
    row('other', { title: '麦田', copies: 1 }),
  ]
  expect(withoutRepeats([old!, again!, other!], unique, true)).toEqual([old, other])
  // New rows enter at the top here, so the last row is the oldest and survives. The remaining rows
  // keep their order.
  expect(withoutRepeats([again!, other!, old!], unique, false)).toEqual([other, old])
  // Without a unique column all cells are compared, and the differing copies keep both rows.
  expect(withoutRepeats([old!, again!], [column('title', 'SHORT_TEXT')], true)).toEqual([old, again])
  expect(isRepeatedValue([old!, again!], again!, unique[0]!)).toBe(true)
  // A value of 0 is falsy, so it is not reported as a repeat.
  const zeros = [row('one', { title: 0 }), row('two', { title: 0 })]
  expect(isRepeatedValue(zeros, zeros[0]!, unique[0]!)).toBe(false)
})
