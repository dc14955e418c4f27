/*
 * Feeds saved layouts through `readLayout` and checks what blocks come out, then checks the choice
 * of a sub-site's canvas. The helpers `one` and `old` wrap a single block in a minimal layout, so
 * the conversion in `oldFormat.ts` is tested through the reader and not by itself.
 */
import { expect, test } from 'vitest'
import { layoutOfTemplates, readLayout, shownCanvas } from './readLayout'
import type { BlockRecord } from './records'

/**
 * The name `only` is arbitrary. A block that the reader dropped would make this throw, as
 * `renderList` would be empty.
 */
const one = (block: BlockRecord) =>
  Object.values(readLayout({ renderList: [{ only: block }] })!.renderList[0]!)[0]!
/**
 * A `secondCode` without `compAttr` is what sends a block through the full conversion.
 */
const old = (secondCode: string, extraParam: object) => one({ name: 'AppModule', secondCode, extraParam })

// Styles are looked up as object keys, so `2` and `'2'` are the same. An unknown style becomes
// `''` for `newest` and `'1'` for `layout`, while `hottest` passes its style through.
test.each([
  ['newest', '3', '2'],
  ['newest', 2, '3'],
  ['newest', 9, ''],
  ['hottest', 7, 7],
  ['layout', '5', '4'],
  ['layout', '2', '1'],
])('a block "%s" of the old format with style %s is drawn with style "%s"', (code, style, drawn) => {
  expect(old(code, { style }).extraParam!.style).toBe(drawn)
})

test('old blocks get what today’s blocks expect, those of today stay as they are', () => {
  const ranking = old('rank-topic', { name: '热议', dataRange: '2', dataSource: '1' })
  expect(ranking).toMatchObject({ name: 'AppPopulartTopic', oldName: 'AppModule', client: 2 })
  expect(ranking.extraParam).toMatchObject({ name: '热议', dataRange: 2, dataSource: 1, configRanking: 10 })
  // Without a `secondCode` the name and settings stay, but the block still gets a new key and
  // `client: 2`.
  const plain = one({ name: 'AppElse', key: 'old', extraParam: { a: 1 } })
  expect(plain).toMatchObject({ name: 'AppElse', client: 2, extraParam: { a: 1 } })
  expect(plain.key).not.toBe('old')
  const today = { name: 'AppNews', key: 'own', compAttr: {}, extraParam: { style: 3 } }
  expect(one(today)).toEqual(today)
})

test('a layout is found in whatever holds it, without what is no block', () => {
  const layout = {
    renderList: [null, 'text', { a: null }, { b: { name: 'AppNews', compAttr: {}, extraParam: '{"c":1}' } }],
  }
  // Three wrappers at once: JSON text under `layout`, then `listApp`, then `cubeLayout`.
  const found = readLayout({ layout: JSON.stringify({ listApp: [{ cubeLayout: layout }] }) })
  expect(found!.renderList).toEqual([{ b: { name: 'AppNews', compAttr: {}, extraParam: { c: 1 } } }])
  expect(readLayout('{ broken')).toBeUndefined()
  expect(readLayout({ renderList: 'none' })!.renderList).toEqual([])
  expect(layoutOfTemplates([])).toEqual({ renderList: [] })
})

test('a sub-site shows the first canvas page that is active, else its default canvas', () => {
  const page = (id: string, type: number, activate: boolean) => ({
    id,
    type,
    canvasPageConfigId: `canvas ${id}`,
    extraParam: JSON.stringify({ activate }),
  })
  const site = (...homePageJson: ReturnType<typeof page>[]) =>
    shownCanvas({ pcCanvasJson: 'default', homePageJson })
  // Page 1 has the wrong type and page 2 is inactive; 3 and 4 both qualify, and the earlier one
  // wins.
  expect(site(page('1', 1, true), page('2', 2, false), page('3', 2, true), page('4', 2, true))).toEqual({
    canvasId: 'canvas 3',
    defaultPage: false,
  })
  expect(site(page('1', 1, true))).toEqual({ canvasId: 'default', defaultPage: true })
})
