/*
 * Checks how columns are taken out of a nested list and how the fields of a row are offered as
 * columns. No table is mounted: the functions get plain objects and the tests compare ids, values
 * and labels.
 */
import { expect, test } from 'vitest'
import type { TableColumn } from '../../../../records/tables'
import { columnFields, withoutColumn } from './columnList'

/**
 * With children it builds a heading of type "merge", without them a plain column.
 */
const column = (id: string, children?: TableColumn[]): TableColumn => ({
  id,
  ...(children && { type: 'merge', children }),
})

test('a deleted heading leaves its columns at its place; a deleted member is gone', () => {
  const columns = [column('a'), column('group', [column('b'), column('c')]), column('d')]
  const ids = (list: TableColumn[]) => list.map(({ id }) => id)
  expect(ids(withoutColumn(columns, columns[1]!))).toEqual(['a', 'b', 'c', 'd'])
  // A fresh object suffices here, since columns are matched by id.
  expect(ids(withoutColumn(columns, column('b'))[1]!.children!)).toEqual(['c'])
})

test('fields of records inside a row are offered, lists are not', () => {
  const fields = columnFields([
    { code: 'title', label: '书名', dataType: 'SHORT_TEXT' },
    { code: 'reader', dataType: 'OBJECT', children: [{ code: 'name', dataType: 'SHORT_TEXT' }] },
    { code: 'tags', dataType: 'ARRAY', children: [] },
  ])
  expect(fields.map(({ value, label }) => [value, label])).toEqual([
    ['title', '书名'],
    ['reader.name', 'name'],
  ])
})
