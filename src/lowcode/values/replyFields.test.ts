/*
 * Checks which lists a response description offers for records, and which fields remain around
 * them as options for the total.
 */
import { expect, test } from 'vitest'
import type { ParamRow } from '../records/params'
import { dealWithTableData, listAt, listPaths, responseFieldOptions } from './replyFields'

const row = (code: string, dataType: string, children?: ParamRow[]): ParamRow => ({
  code,
  dataType,
  children,
})
const reply = [
  row('code', 'INTEGER'),
  row('data', 'OBJECT', [
    row('records', 'ARRAY', [row('item', 'OBJECT', [row('tags', 'ARRAY', [row('item', 'SHORT_TEXT')])])]),
    { ...row('total', 'INTEGER'), required: '1' } as ParamRow,
    row('empty', 'OBJECT'),
  ]),
  row('others', 'ARRAY', [row('item', 'SHORT_TEXT')]),
]

test('a reply tells its lists, but not those within them', () => {
  // `tags` is missing because the search stops at the first list on each path.
  expect(listPaths(reply)).toEqual([['data', 'records'], ['others']])
  expect(listAt(reply, ['data', 'records'])?.children).toHaveLength(1)
  // In turn: an object, a plain field, an unknown code and an empty path.
  expect([['data'], ['data', 'total'], ['gone'], []].map(path => listAt(reply, path))).toEqual([
    undefined,
    undefined,
    undefined,
    undefined,
  ])
})

test('the total is chosen among the fields around the lists', () => {
  const cleaned = dealWithTableData(reply, () => 'new')
  expect(cleaned[1]!.children).toMatchObject([{ code: 'total', id: 'new', required: '0' }, { code: 'empty' }])
  // `empty` survives the cleaning but has no fields to choose, so it gives no option.
  expect(responseFieldOptions(cleaned)).toMatchObject([
    { value: 'code' },
    { value: 'data', children: [{ value: 'total', label: 'total' }] },
  ])
  expect(responseFieldOptions(undefined)).toEqual([])
})
