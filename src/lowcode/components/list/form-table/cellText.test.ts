/*
 * Checks the text of cells by type, including unknown codes, empty values and zero.
 */
import { expect, test } from 'vitest'
import { cellText } from './cellText'

const options = [
  { code: 'a', label: '场地' },
  { code: 'b', label: '投影' },
]
// Checked labels follow the order of the options, so "b,a" shows a first.
test.each([
  ['CHECK', 'b,a,gone', '场地,投影'],
  ['RADIO', 'a', '场地'],
  ['RADIO', '投影', '投影'],
  ['RADIO', 'gone', ''],
  ['DATE', '', ''],
  ['DATE', new Date(2026, 2, 1).getTime(), '2026-03-01'],
  ['DECIMAL', 0, '0'],
])('a cell of type %s shows %j as "%s"', (dataType, value, text) => {
  expect(cellText(value, { key: 'one', field: { dataType, attrVals: JSON.stringify({ options }) } })).toBe(
    text,
  )
})
