/*
 * Walks one sorting state through a series of header taps and checks the request parameter and the
 * status after each.
 */
import { expect, test } from 'vitest'
import { useSorting } from './useSorting'

test('a header leads through both directions and back to none; another one begins anew', () => {
  const sorting = useSorting(() => [
    { colId: 'due', code: 'orderByDue', defaultSortType: 2, ascValue: 'asc', descValue: 'desc' },
    { colId: 'title', code: 'orderByTitle', defaultSortType: 1, ascValue: 1, descValue: 2 },
  ])
  // The order of taps matters, as they share one state. The unknown code finds no column, so the
  // sort by title stays.
  const seen = ['due', 'due', 'due', 'due', 'title', 'unknown'].map(code => {
    sorting.turn(code)
    return [sorting.wish(), sorting.statusOf(code)]
  })
  expect(seen).toEqual([
    [{ orderByDue: 'desc' }, 'descend'],
    [{ orderByDue: 'asc' }, 'ascend'],
    [{}, false],
    [{ orderByDue: 'desc' }, 'descend'],
    [{ orderByTitle: 1 }, 'ascend'],
    [{ orderByTitle: 1 }, false],
  ])
})
