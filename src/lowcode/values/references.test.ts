/*
 * Checks how references are read and how values are written along a path. A page reference starts
 * with the kind of its source, usually followed by an id and the steps into the value. The cache
 * test uses real browser storage, so it has to write, read and clear in that order.
 */
import { expect, it } from 'vitest'
import { dropPageStorage } from '@/commons/device/pageStorage'
import { writeCache } from './caches'
import { entryKey, withValueAt } from './paths'
import { getAssignValue, getDataObjectValue, type DataContext } from './references'

const VarMap = {
  paramList: [{ id: 'p', name: 'p', defaultValue: 'given' }],
  variableConfig: [
    { id: 'v', name: 'v', value: 0, defaultValue: 7 },
    { id: 'day', name: 'day', value: null, defaultValue: '2026-03-02' },
    { id: 'book', name: 'book', defaultValue: { title: '航' } },
  ],
  cacheList: [
    { id: 'c', name: 'book-cookie', type: 'cookie' as const },
    { id: 's', name: 'book-store', type: 'Storage' as const },
  ],
}
const context: DataContext = {
  VarMap,
  saasData: { u1: { name: 'a', list: [1] } },
  systemList: [{ id: 'fullName', name: '', value: '林晓舟' }],
  partVariable: { id: 5, author: { name: 'x' } },
  resBody: { data: { left: 3 } },
  currentCompUid: 'u1',
  data: { data: { list: [{ name: 'first' }, { name: 'second' }] } },
}

// Only an undefined value gives way to the default: 0 and null are read as they are, while `book`
// has no value and gives its default. An unknown kind gives null, a missing entry undefined.
it.each([
  [[1, 'p'], 'given'],
  [[3, 'v'], 0],
  [[3, 'day'], null],
  [[3, 'book', 'title'], '航'],
  [[2, 'u1', 'name'], 'a'],
  [[7, 'name'], 'a'],
  [[6, 'fullName'], '林晓舟'],
  [[5, 'author', 'name'], 'x'],
  // Older pages have an extra step in paths within a stage.
  [[5, 'formData', 'author', 'name'], 'x'],
  [[9, 'data', 'left'], 3],
  [[2, 'u1', 'constructor'], undefined],
  [[3, 'gone'], undefined],
  [[12, 'x'], null],
])('%j reads %j', (reference, value) => expect(getDataObjectValue(context, reference)).toBe(value))

it('reads the value of the component itself from the card that it stands in', () => {
  const own = { currentCompUid: 'word', saasData: { word: 'on the page' } }
  expect(getDataObjectValue(own, [7])).toBe('on the page')
  // The card's record wins because it has the key `word`; without that key, the page's value would
  // be read.
  expect(getDataObjectValue({ ...own, partVariable: { word: 'in the card' } }, [7])).toBe('in the card')
})

it('reads through a reply, whose lists stand for their first element', () => {
  // `list` leads to an array, so the step `item` isn't looked up but takes element 0, and `name`
  // is read from that.
  expect(getDataObjectValue(context, ['data', 'list', 'item', 'name'], 'outData')).toBe('first')
  // Variables are read from the page even in this mode, also when the kind is a text.
  expect(getDataObjectValue(context, ['3', 'v'], 'outData')).toBe(0)
})

it('takes the default where a single value is empty, zero or false', () => {
  const source = { ...VarMap, saasData: { u12: 'longer' } }
  expect(getAssignValue({ assignType: 2, rightValue: [3, 'v'] }, source)).toBe(7)
  // `u1` has no entry here, and without `isOtherUid` the longer key `u12` is accepted for it.
  expect(getAssignValue({ assignType: 2, rightValue: [2, 'u1'] }, source)).toBe('longer')
  expect(getAssignValue({ assignType: 1, rightValue: 'x' }, source)).toBe('x')
  expect(getAssignValue({ assignType: 2, rightValue: '' }, source)).toBe(null)
})

it('keeps what is cached whole, until the member signs out', () => {
  writeCache(VarMap.cacheList[0]!, 'a=b=c')
  writeCache(VarMap.cacheList[1]!, [{ days: 30 }])
  expect(getDataObjectValue(context, [4, 'c'])).toBe('a=b=c')
  expect(getDataObjectValue(context, [4, 's'])).toEqual([{ days: 30 }])
  // Written without `writeCache`, so dropping the page's storage has to leave it.
  localStorage.setItem('another-page', '1')
  dropPageStorage()
  expect(getDataObjectValue(context, [4, 's'])).toBe(null)
  expect(document.cookie).not.toContain('a=b=c')
  expect(localStorage.getItem('another-page')).toBe('1')
})

it('finds the entry of a component, not that of one with a longer name', () => {
  const record = { u12: 1, u1: 2 }
  expect(entryKey(record, 'u1')).toBe('u1')
  expect(entryKey({ u12: 1 }, 'u1', key => key === 'u12')).toBe('u1')
  expect(entryKey({ 'u1-extra': 1 }, 'u1', () => false)).toBe('u1-extra')
})

it('writes into a copy, and nowhere when a step is missing', () => {
  const record = { a: { b: 1 }, list: [{ x: 1 }] }
  expect(withValueAt(record, ['a', 'b'], 2)).toEqual({ a: { b: 2 }, list: [{ x: 1 }] })
  expect(withValueAt(record, ['list', 0, 'x'], 2)).toEqual({ a: { b: 1 }, list: [{ x: 2 }] })
  // `toBe` asks for the very same object, not an equal copy.
  expect(withValueAt(record, ['gone', 'b'], 2)).toBe(record)
  expect(record.a.b).toBe(1)
  expect(withValueAt('', ['a', 'b'], 2, true)).toEqual({ a: { b: 2 } })
  expect(withValueAt({ a: null, c: 1 }, ['a', 'b'], 2, true)).toEqual({ a: { b: 2 }, c: 1 })
  // Only empty values make way for new records, so a text in the middle of the path is kept.
  expect(withValueAt({ a: 'text' }, ['a', 'b'], 2, true)).toEqual({ a: 'text' })
})
