/*
 * Checks how flat department records become a tree and how children loaded later join it.
 */
import { expect, test } from 'vitest'
import { buildTree, itemsBelow } from './organizationTree'

test('a flat reply becomes a tree; a department whose parent is missing is a top', () => {
  // `night` comes before its parent, so the order of records must not matter. `line` lacks
  // `isParent` but has a child.
  const tops = buildTree([
    { id: 'night', name: '夜班', parentId: 'line', isParent: true },
    { id: 'company', name: '公司' },
    { id: 'line', name: '车间', parentId: 'company' },
    { id: 'guest', name: '外协', parentId: 'elsewhere' },
  ])
  expect(tops).toMatchObject([
    {
      id: 'company',
      isLeaf: false,
      children: [{ id: 'line', children: [{ titlePath: '公司->车间->夜班', isLeaf: false }] }],
    },
    { id: 'guest', isLeaf: true, titlePath: '外协' },
  ])
  const [below] = itemsBelow(tops[0]!.children![0]!, [{ id: 'early', name: '早班' }])
  expect(below).toMatchObject({ titlePath: '公司->车间->早班', isLeaf: true })
})
