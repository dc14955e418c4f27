/*
 * Checks how cell keys are converted and how the grid opens, adds, moves and stores blocks. `grid`
 * builds a page with one canvas, or with none if the list is empty, and a minimal designer around
 * it. `stored` and `keys` read the page itself, so they show what was written and not what the
 * grid holds.
 */
import { reactive } from 'vue'
import { expect, it, test } from 'vitest'
import { cellKey, cellsOf, layoutOf } from '@/lowcode/components/layout/container-canvas/cells'
import type { DesignedPage } from '@/lowcode/panel/designedPage'
import { compNames } from '@/lowcode/records/nodes'
import { useGrid } from './useGrid'

const block = (name: string, newID: string) => ({ name, newID, extraParam: { newID } })
function grid(renderList: object[], client: 0 | 1 = 0, mode?: string) {
  const pageObj = { mode, layout: { renderList, rowcol: '24x24' } }
  const canvas = { compName: compNames.canvas, compAttr: { uid: 'canvas', label: '容器画布', pageObj } }
  const page = reactive({ pageInfor: renderList.length ? [canvas] : [] })
  const designed = { page, client, quietly: (run: () => void) => run(), afterSave: () => {} }
  const made = useGrid({ designed: designed as unknown as DesignedPage }, ['student'])
  const stored = () => layoutOf(page.pageInfor[0] as never)
  return { made, page, stored, keys: () => stored().renderList.flatMap(Object.keys) }
}

// A key names the first and last row, then the first and last column, both ends included.
// `2x4-0x11` covers rows 2 to 4 and columns 0 to 11, so the height is 3 and the width 12.
it.each([
  ['2x4-0x11', { x: 0, y: 2, w: 12, h: 3 }],
  ['0x0-23x23', { x: 23, y: 0, w: 1, h: 1 }],
])('the cells of %s', (key, cells) => {
  expect(cellsOf(key)).toEqual(cells)
  expect(cellKey(cells)).toBe(key)
})

test('a page is opened with as many rows as its blocks need, and nothing of it changes', () => {
  const { made, page } = grid([{ '58x60-0x11': block('TaskPanel', 'low') }])
  const before = JSON.stringify(page)
  // The block ends in row 60, so 61 rows are used, and 3 spare rows make 64.
  expect(made.rows).toBe(64)
  expect(JSON.stringify(page)).toBe(before)
})

test('blocks are stored under their cells, two of one place below each other; rows follow the lowest', () => {
  const { made, stored, keys } = grid([{ '0x3-0x11': block('TaskPanel', 'one') }])
  made.add({ name: 'TaskPanel', density: '4x12', extraParam: {} }, { x: 0, y: 0 })
  // The new block would also get `0x3-0x11`, so it is stored one row lower.
  expect(keys()).toEqual(['0x3-0x11', '1x4-0x11'])
  made.blocks[0]!.y = 26
  made.write()
  // The moved block covers rows 26 to 29. That makes 30 rows, and 33 with the spare ones.
  expect(stored().rowcol).toBe('33x24')
})

test('only the applications can be made wider, between five and six columns', () => {
  const { made } = grid([
    { '0x3-0x4': block('Application', 'apps') },
    { '4x7-0x11': block('TaskPanel', 'one') },
  ])
  expect(made.blocks.map(({ minW, maxW }) => [minW, maxW])).toEqual([
    [5, 6],
    [12, 12],
  ])
})

test('blocks of a page that is only being created get ids of their own; a new page is for the role that asked', () => {
  // The mode `add` marks a page that is being created.
  expect(grid([{ '0x3-0x11': block('TaskPanel', 'copied') }], 0, 'add').made.blocks[0]!.i).not.toBe('copied')
  const { page } = grid([], 1)
  expect(page.pageInfor[0]!.compAttr.pageObj).toMatchObject({ extraParam: { identity: ['student'] } })
})
