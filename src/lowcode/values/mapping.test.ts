/*
 * Checks how one mapping row turns into a value, and how several rows turn into named parameters.
 * The tests share one context with two lists and a loop item, and resolve their rows against it
 * through a small helper or directly. Expected results rely on those lists staying unchanged
 * between calls.
 */
import { expect, it } from 'vitest'
import type { ParamRow } from '../records/params'
import { buildParams, resolveParamValue, type MappingContext } from './mapping'

/**
 * Both books start with the same `left`, so an update shows which one was picked. The loop item's
 * id 2 matches the second book only.
 */
const context: MappingContext = {
  saasData: {
    list: ['a', 'b'],
    books: [
      { id: 1, left: 2 },
      { id: 2, left: 2 },
    ],
  },
  partVariable: { id: 2, name: 'card', rows: [{ title: 'x' }, { title: 'y' }] },
}
/**
 * The spread comes last, so a row can replace the default code with a path to its target. The
 * default matches no field of the loop item, so no value is found by name.
 */
const value = (row: Omit<ParamRow, 'code'> & { code?: ParamRow['code'] }, given = context) =>
  resolveParamValue(given, { code: 'code', ...row })
/**
 * The left side is read from each list item, the right side from the loop item: book 1 fails 1 =
 * 2, book 2 passes.
 */
const isThisBook = {
  operator: 'and' as const,
  items: [
    {
      id: 'g',
      operator: 'and' as const,
      items: [{ id: 'i', leftField: ['id'], dataOperator: 'eq', rightValue: [5, 'id'], rightValueType: 1 }],
    },
  ],
}

// The date is built from local parts, with month 2 meaning March, so the expected text holds in
// every time zone. In the last case no template reference exists, so the child's path names the
// element: each one is put under `rows`, where `title` finds "x", then "y".
it.each<[string, Omit<ParamRow, 'code'>, unknown]>([
  [
    'a fixed text, cut',
    { dataType: 'SHORT_TEXT', assignType: 1, rightValue: 'x'.repeat(600) },
    'x'.repeat(500),
  ],
  ['a fixed "false"', { dataType: 'LOGICAL', assignType: 1, rightValue: 'false' }, false],
  ['a reference', { dataType: 'SHORT_TEXT', assignType: 2, rightValue: [5, 'name'] }, 'card'],
  [
    'another list whose elements nobody described',
    { dataType: 'ARRAY', assignType: 4, rightValue: [5, 'rows'] },
    [{ title: 'x' }, { title: 'y' }],
  ],
  ['an empty list', { dataType: 'ARRAY', assignType: 3 }, []],
  [
    'a list that nobody assigned',
    { dataType: 'ARRAY', children: [{ code: 'item', dataType: 'OBJECT', children: [{ code: 'name' }] }] },
    [],
  ],
  [
    'a time',
    { dataType: 'DATE', assignType: 1, rightValue: new Date(2026, 2, 5, 9).getTime() },
    '2026-03-05 09:00:00',
  ],
  [
    'a list of another one’s elements',
    {
      dataType: 'ARRAY',
      assignType: 4,
      rightValue: [5, 'rows'],
      children: [
        {
          code: 'item',
          dataType: 'OBJECT',
          children: [{ code: 'name', assignType: 2, rightValue: ['rows', 'title'] }],
        },
      ],
    },
    [{ name: 'x' }, { name: 'y' }],
  ],
])('%s', (_, row, expected) => expect(value(row)).toEqual(expected))

it('adds to, updates and deletes from the present list', () => {
  const added = {
    dataType: 'ARRAY',
    assignType: 5,
    rightValue: [5, 'rows'],
    children: [{ code: 'x', rightValue: ['rows', 'title'], assignType: 2 }],
  }
  // New items come first: the titles "x" and "y", then the present "a" and "b".
  expect(value({ ...added, code: [2, 'list'] })).toEqual(['x', 'y', 'a', 'b'])
  const left = {
    code: 'item',
    dataType: 'OBJECT',
    children: [{ code: 'left', assignType: 1, rightValue: 1 }],
  }
  const books = { code: [2, 'books'], dataType: 'ARRAY', assignRules: isThisBook }
  // The built record holds just `left`; `id` survives because it is merged into the picked item.
  expect(value({ ...books, assignType: 7, children: [left] })).toEqual([
    { id: 1, left: 2 },
    { id: 2, left: 1 },
  ])
  expect(value({ ...books, assignType: 8 })).toEqual([{ id: 1, left: 2 }])
  // Without conditions no item is picked, so a deletion leaves the whole list.
  expect(value({ ...books, assignType: 8, assignRules: undefined })).toHaveLength(2)
})

it('sends what is assigned; a paged list also what the paging and the card know', () => {
  const rows: ParamRow[] = [
    { code: 'current' },
    { code: 'size' },
    { code: 'name' },
    { code: 'zero', assignType: 1, rightValue: 0 },
    { code: 'one', assignType: 1, rightValue: 1 },
  ]
  // Without a page number, unassigned rows drop out, and so does a fixed 0, because a fixed value
  // must be truthy to take part.
  expect(buildParams(rows, context)).toEqual({ one: 1 })
  const pagination = { current: 3, pageSize: 20 }
  // With a page number every row is sent. `size` has no namesake in the paging, so it falls back
  // to `pageSize`.
  expect(buildParams(rows, { ...context, pagination })).toEqual({
    current: 3,
    size: 20,
    name: 'card',
    zero: 0,
    one: 1,
  })
})

it('reads the present list on the page, also while its sources lie in a reply', () => {
  const target = { code: [2, 'list', '$value'], dataType: 'ARRAY', assignType: 5, rightValue: ['rows'] }
  const children = [{ code: 'item', dataType: 'SHORT_TEXT', assignType: 2, rightValue: ['item'] }]
  // The reply lacks `list`, so "a" and "b" can come only from the page.
  const answered = { ...context, data: { rows: ['x'] } }
  expect(resolveParamValue(answered, { ...target, children }, 'outData')).toEqual(['x', 'a', 'b'])
})

it('leaves fields of an element alone that nobody assigned, whatever lies around', () => {
  // The loop item has a `name` too; were the unassigned field resolved, "card" would end up in the
  // book. `left` stays the text "0", since integers are not converted.
  const fields = [{ code: 'name' }, { code: 'left', dataType: 'INTEGER', assignType: 1, rightValue: '0' }]
  const element = { code: 'item', dataType: 'OBJECT', children: fields }
  const books = { code: [2, 'books'], dataType: 'ARRAY', assignType: 7, assignRules: isThisBook }
  expect(value({ ...books, children: [element] })).toEqual([
    { id: 1, left: 2 },
    { id: 2, left: '0' },
  ])
})
