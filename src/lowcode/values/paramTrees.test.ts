/*
 * Checks how interface descriptions become rows for assignments, and how stored assignments
 * survive a changed description. Rows are matched by code, except for elements that an assignment
 * built itself, which keep their own ids.
 */
import { expect, test } from 'vitest'
import type { InterfaceInfo, ParamRow } from '../records/params'
import { contrast, interfaceParamTrees, mergeParamTrees } from './paramTrees'

const row = (code: string, more: Partial<ParamRow> = {}): ParamRow => ({
  code,
  dataType: 'SHORT_TEXT',
  ...more,
})

test('an interface gives a tree for each part that it takes, with rows that can be told apart', () => {
  const info: InterfaceInfo = {
    reqUri: 'loan/{id}/extend',
    reqMethod: 'post',
    reqBody: [],
    reqParams: [row('id'), row('ids')],
    reqQuery: [row('at', { id: '7' }), row('in', { children: [row('x'), row('y')] })],
  }
  const trees = interfaceParamTrees.input(info)
  expect(Object.keys(trees)).toEqual(['params', 'query'])
  // `ids` is dropped because the address has to hold the code with its braces, and it only has
  // `{id}`.
  expect(trees.params!.map(({ code }) => code)).toEqual(['id'])
  const [at, inside] = trees.query!
  const ids = [trees.params![0]!, at!, inside!, ...inside!.children!].map(({ id }) => id)
  expect(ids[1]).toBe('7')
  // Four of the five rows get a generated id, possibly within the same millisecond, and must still
  // differ.
  expect(new Set(ids).size).toBe(5)
  expect(interfaceParamTrees.input({ reqUri: 'x', reqMethod: 'get' })).toEqual({})
})

test('what was assigned meets the description of today', () => {
  const stored = {
    query: [
      row('a', { assignType: 1, rightValue: '1' }),
      row('gone'),
      row('b', { assignType: 1, rightValue: 'x' }),
    ],
  }
  const fresh = { query: [row('b', { dataType: 'INTEGER', label: 'B' }), row('a', { label: 'A' }), row('c')] }
  const [b, a, c] = mergeParamTrees(fresh, stored).query!
  expect(a).toMatchObject({ label: 'A', assignType: 1, rightValue: '1' })
  // The type went from SHORT_TEXT to INTEGER, so the old source 'x' is cleared.
  expect(b).toMatchObject({ label: 'B', dataType: 'INTEGER', rightValue: [] })
  expect(c).toEqual(row('c'))
})

test('a stored assignment keeps its own elements, and loses fields that are gone', () => {
  const element = row('item', {
    dataType: 'OBJECT',
    children: [row('title'), row('left', { dataType: 'INTEGER' })],
  })
  const target = row('list', { dataType: 'ARRAY', children: [element] })
  // `old` is not in the template and `left` is missing here, so one field has to go and one has to
  // be added.
  const built = (title: string) =>
    row('item', {
      id: title,
      dataType: 'OBJECT',
      children: [row('title', { assignType: 1, rightValue: title }), row('old')],
    })
  // Type 6 has to be among `ownElements`. Otherwise the elements would be matched by code, and
  // since both are `item`, neither would be used.
  const { children } = contrast(
    target,
    row('list', { dataType: 'ARRAY', assignType: 6, children: [built('x'), built('y')] }),
  )
  expect(
    children!.map(({ id, children: fields }) => [
      id,
      fields!.map(({ code, rightValue }) => [code, rightValue]),
    ]),
  ).toEqual([
    [
      'x',
      [
        ['title', 'x'],
        ['left', undefined],
      ],
    ],
    [
      'y',
      [
        ['title', 'y'],
        ['left', undefined],
      ],
    ],
  ])
})
