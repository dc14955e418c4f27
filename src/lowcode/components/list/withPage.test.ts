/*
 * Plays the scrolling of a list against made-up services and checks that withPage collects every
 * record they bring exactly once. Each case gives the rows for a page number and, where the
 * service counts, a total. The test feeds each state back into withPage until no next page is
 * left, then compares records, distinct records and requests.
 */
import { expect, test } from 'vitest'
import type { ListRecord } from './useInterfaceBinding'
import { withPage, type GrowingList } from './withPage'

const records = (count: number, from = 0): ListRecord[] =>
  Array.from({ length: count }, (_, index) => ({ id: from + index + 1, name: `货品${from + index}` }))
/**
 * Without ids, withPage tells these rows apart by their text.
 */
const nameless = records(45).map(({ name }) => ({ type: '货品', name }))
/**
 * All share one text, so it cannot serve as a mark, and a page is compared with the end of the
 * list instead.
 */
const points = Array.from({ length: 25 }, (_, index) => ({ reason: '签到', time: index }))
/** The rows of one page. */
const cut = (rows: ListRecord[], page: number, size = 10) => rows.slice((page - 1) * size, page * size)
let views = 0

interface Service {
  answer: (page: number) => ListRecord[]
  total?: number
  /** Expected number of records in the end, and of requested pages. */
  shown: number
  asked: number
}
// In the last case page 2 repeats page 1, so the list stays at 10 but goes on to page 3. Pages 3
// and 4 bring it to 30, and the empty page 5 ends it although the total is 40.
test.each<[string, Service]>([
  ['counts its records', { answer: page => cut(records(30), page), total: 30, shown: 30, asked: 3 }],
  ['gives no total', { answer: page => cut(records(25), page), shown: 25, asked: 3 }],
  [
    'gives no total, and its last page is full',
    { answer: page => cut(records(20), page), shown: 20, asked: 3 },
  ],
  ['ignores paging', { answer: () => records(12), shown: 12, asked: 3 }],
  ['ignores paging, but counts', { answer: () => records(12), total: 12, shown: 12, asked: 1 }],
  ['always brings the ten best of many', { answer: () => records(10), total: 1000, shown: 10, asked: 3 }],
  ['has longer pages', { answer: page => cut(records(45), page, 20), shown: 45, asked: 3 }],
  ['has shorter pages', { answer: page => cut(records(12), page, 5), total: 12, shown: 12, asked: 3 }],
  [
    'counts a record that it never brings',
    { answer: page => cut(records(9), page), total: 10, shown: 9, asked: 2 },
  ],
  ['has rows without ids on longer pages', { answer: page => cut(nameless, page, 20), shown: 45, asked: 3 }],
  ['tells its rows apart by a number alone', { answer: page => cut(points, page), shown: 25, asked: 3 }],
  [
    'ignores paging, and counts the views of rows without ids',
    { answer: () => nameless.map(row => ({ ...row, views: views++ })), shown: 45, asked: 3 },
  ],
  [
    'ignores paging, in an order that changes',
    { answer: page => [...records(12 - page, page), ...records(page)], shown: 12, asked: 3 },
  ],
  [
    'gets a page of new records after the first answer',
    { answer: page => cut(records(30), page < 2 ? page : page - 1), total: 40, shown: 30, asked: 5 },
  ],
])('a list is whole where its service %s', (_, { answer, total, shown, asked }) => {
  let list: GrowingList = { records: [], current: 0, next: 1 }
  let count = 0
  // The limit of 20 turns a list that never ends into a wrong count instead of a hanging test.
  for (; list.next && count < 20; count++)
    list = withPage(list, { page: list.next, size: 10, rows: answer(list.next), total })
  const own = new Set(list.records.map(row => JSON.stringify(row)))
  expect([list.records.length, own.size, count]).toEqual([shown, shown, asked])
})
