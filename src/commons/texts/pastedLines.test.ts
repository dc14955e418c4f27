/*
 * Compares the exact HTML that `pastedLines` returns: by default blocks and table rows become
 * lines, and with the second argument tables stay.
 */
import { expect, test } from 'vitest'
import { pastedLines } from './pastedLines'

const row = (...cells: string[]) => `<tr>${cells.map(cell => `<td>${cell}</td>`).join('')}</tr>`

// The line break between the two rows is loose white space and makes no line. A cell's second
// paragraph follows after a normal space, hence "12 人".
test.each([
  [
    'a table',
    `<style>td {}</style><table><colgroup><col></colgroup><tbody>${row('日期', '次数')}\n${row('周一', '<p>12</p><p>人</p>')}</tbody></table>`,
    '<p>日期 &nbsp;次数</p><p>周一 &nbsp;12 人</p>',
  ],
  [
    'lines of a mail',
    '<!--StartFragment--><div>甲 <b>乙</b></div><div><div>丙</div> 丁</div>',
    '<p>甲 <b>乙</b></p><p>丙</p><p> 丁</p>',
  ],
  [
    'blocks within a look',
    '<b><section><span>甲</span></section><h2>乙</h2></b>',
    '<p><span>甲</span></p><h2>乙</h2>',
  ],
  ['a list', '<ul><li>甲<ol><li>乙</li></ol></li></ul>', '<p>甲</p><p>乙</p>'],
  ['code', '<pre>甲\n乙</pre>', '<p>甲<br>乙</p>'],
  ['words alone', '甲<i>乙</i>', '甲<i>乙</i>'],
])('%s', (_, html, lines) => expect(pastedLines(html)).toBe(lines))

// Only cells that hold blocks are rewritten, so 甲 stays without a paragraph.
test('a table that stays has lines in its cells', () => {
  const table = (cell: string) => `<table><tbody>${row('甲', cell)}</tbody></table>`
  expect(pastedLines(`<div>前</div>${table('<div>乙</div><div>丙</div>')}`, true)).toBe(
    `<p>前</p>${table('<p>乙</p><p>丙</p>')}`,
  )
})
