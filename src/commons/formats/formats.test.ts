/*
 * Runs small helpers for amounts, addresses, lists, sizes and delayed calls on fixed inputs and
 * compares the results. Most tests are tables with one case per row, the expected value last. The
 * timer hooks further down apply to the whole file, so the tests above them run on fake timers
 * too.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import * as amounts from './amounts'
import { debounce, throttle } from '../utils/calls'
import { bytesToSize } from './fileSize'
import { filterHTMLTag } from '../texts/htmlFilter'
import { checkoutLength, isFirstTime, uniqueArray } from '../utils/lists'
import { getUrlParam, isHostOrIp, webPageAddress } from '../addresses/webAddress'

// The columns are the stored amount, then the plain, exact and score texts. 1299 is 12.99, which
// one decimal rounds to "13.0", and the score text drops the ".0".
it.each([
  [1990, '19.9', '19.90', '19.9'],
  [2000, '20', '20.00', '20'],
  [5, '0.05', '0.05', '0.1'],
  [1299, '12.99', '12.99', '13'],
  ['850', '8.5', '8.50', '8.5'],
  [null, '0', '0.00', '0'],
])('writes the amount %s', (stored, plain, exact, score) => {
  expect(amounts.amountText(stored)).toBe(plain)
  expect(amounts.exactAmountText(stored)).toBe(exact)
  expect(amounts.scoreText(stored)).toBe(score)
})

it('reads typed amounts and writes counts', () => {
  // 19.99 * 100 is slightly below 1999 in floating point, so this fails without the rounding.
  expect(amounts.toStored('19.99')).toBe(1999)
  expect(amounts.rateText(8750)).toBe('87.50%')
  expect([9999, 12_345, undefined].map(amounts.numberWithUnit)).toEqual(['9999', '1.2万', '0'])
  // "87.50%" is not a number and comes back unchanged.
  expect([1_234_567, '87.50%', undefined].map(amounts.numberFormatData)).toEqual(['1,234,567', '87.50%', ''])
})

it.each([
  ['a.b', true],
  ['a-.b', true],
  ['10.0.0.256', true],
  ['intranet', false],
  ['-a.b', false],
  ['a.b/c', false],
  ['', false],
])('%s is a host: %s', (text, isHost) => expect(isHostOrIp(text)).toBe(isHost))

// A value ends at a second "?", "%u4e2d" is decoded as well as "%20", and "ac" does not match the
// name "c".
it.each([
  ['a', 'x?a=1&b=2', '1'],
  ['b', 'x?a=1&b=%u4e2d%20x?c=3', '中 x'],
  ['c', 'x?ac=1', null],
  ['a', 'x', null],
])('reads %s from %s', (name, url, value) => expect(getUrlParam(name, url)).toBe(value))

it.each([
  [' https://a.b/c?d=50%25 ', 'https://a.b/c?d=50%25'],
  ['www.example.org:8080/a', 'http://www.example.org:8080/a'],
  ['javascript:alert(1)', ''],
  ['', ''],
])('"%s" shows "%s"', (address, shown) => expect(webPageAddress(address)).toBe(shown))

// With 25 records and 20 loaded there is more to fetch; at 20 of 20 `loadMoreNot` turns true.
it.each([
  [0, 0, { statusLoad: 'notDatas', loadMoreNot: true }],
  [25, 20, { statusLoad: 'loading', loadMoreNot: false }],
  [20, 20, { statusLoad: 'loading', loadMoreNot: true }],
])('%i records with %i loaded', (records, loaded, state) =>
  expect(checkoutLength(records)(loaded)).toEqual(state),
)

it('finds first sections and single rows', () => {
  const chapters = [{ courseChapterSections: [{ id: 'a', finishStatus: 4 }, { id: 'b' }] }]
  expect(['a', 'b', 'c'].map(id => isFirstTime(chapters, id))).toEqual([false, true, true])
  expect(isFirstTime([], 'a')).toBe(true)
  // Of two rows with the same id the first stays, so n = 3 is dropped.
  expect(
    uniqueArray(
      [
        { id: 1, n: 1 },
        { id: 2, n: 2 },
        { id: 1, n: 3 },
      ],
      'id',
    ).map(({ n }) => n),
  ).toEqual([1, 2])
})

it.each([
  [0, '0B'],
  [900, '900B'],
  [2048, '2KB'],
  [1_613_482, '1.5MB'],
])('%d bytes', (bytes, text) => expect(bytesToSize(bytes)).toBe(text))

it('keeps the text of HTML alone', () =>
  expect(filterHTMLTag('<p>Tom &amp; <b>Ann</b></p>')).toBe('Tom & Ann'))

beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

// The throttled call runs at once with "a" and again with the latest text, "c"; the debounced one
// runs only after the calls stop. 150 ms outlasts both waits.
it('holds calls back', async () => {
  const called: string[] = []
  const late = debounce((text: string) => called.push(`late ${text}`), 100)
  const seldom = throttle((text: string) => called.push(`seldom ${text}`), 100)
  for (const text of ['a', 'b', 'c']) {
    late(text)
    seldom(text)
  }
  expect(called).toEqual(['seldom a'])
  await vi.advanceTimersByTimeAsync(150)
  expect(called.sort()).toEqual(['late c', 'seldom a', 'seldom c'])
})
