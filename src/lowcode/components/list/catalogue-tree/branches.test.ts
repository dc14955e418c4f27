/*
 * Checks the helpers that turn a flat list of entries into branches, add loaded children and move
 * entries. Each test reduces the result to ids per parent, so that order and nesting are compared
 * together.
 */
import { expect, test } from 'vitest'
import type { TreeEntry } from '../../../records/trees'
import { afterMove, branchesOf, idsDownTo, moveTo, withChildren } from './branches'

const entry = (id: number, parentId: number, treeLevel: number, treeOrder: number): TreeEntry => ({
  id,
  parentId,
  treeLevel,
  treeOrder,
})
/** 1 contains 2 and 3, 2 contains 4; 5 is another root. The parent of the roots is not in the list. */
const entries = [
  entry(1, 99, 1, 1),
  entry(2, 1, 2, 1),
  entry(3, 1, 2, 2),
  entry(4, 2, 3, 1),
  entry(5, 99, 1, 2),
]
const find = (id: number) => entries.find(one => one.id === id)!
/**
 * Maps each parent's id to the ids of its children in order; the roots are under the empty key.
 */
const shape = (list: readonly TreeEntry[]) =>
  Object.fromEntries([...branchesOf(list)].map(([key, below]) => [key, below.map(({ id }) => id)]))

test('a flat list becomes branches; strangers to their parents are roots', () => {
  expect(shape(entries)).toEqual({ '': [1, 5], 1: [2, 3], 2: [4] })
  const closed = entries.map(one => (one.id === 1 ? { ...one, DirectoryExpandStatus: false } : one))
  expect(idsDownTo(branchesOf(entries), 1)).toEqual(['1', '5'])
  expect(idsDownTo(branchesOf(entries), 2)).toEqual(['1', '2', '3', '5'])
  // Entry 1 is closed, so it and all below it are left out, even 2, which is not closed itself.
  expect(idsDownTo(branchesOf(closed), 100)).toEqual(['5'])
})

test('loaded entries go below the one that asked, and what was open below them stays', () => {
  // The loaded list replaces the children of 1: 3 disappears, 2 keeps its child 4, and 6 goes
  // below 1 despite its unknown parent.
  const loaded = [entry(2, 1, 2, 1), { id: 6, parentId: 'unknown' }]
  expect(shape(withChildren(entries, find(1), loaded))).toEqual({ '': [1, 5], 1: [2, 6], 2: [4] })
})

// Each case gives the moved id, the target, whether it drops into the target, the expected request
// and the tree afterwards. The requested treeLevel is the target's own, even for a drop into it.
test.each([
  [
    'onto an entry with children',
    5,
    1,
    true,
    { parentId: 1, treeLevel: 1, treeOrder: 3 },
    { '': [1], 1: [2, 3, 5], 2: [4] },
  ],
  [
    'onto one without',
    3,
    5,
    true,
    { parentId: 5, treeLevel: 1, treeOrder: 1 },
    { '': [1, 5], 1: [2], 2: [4], 5: [3] },
  ],
  [
    'beside the last sibling',
    5,
    3,
    false,
    { parentId: 1, treeLevel: 2, treeOrder: 3 },
    { '': [1], 1: [2, 3, 5], 2: [4] },
  ],
  [
    'beside another one',
    5,
    2,
    false,
    { parentId: 1, treeLevel: 2, treeOrder: 1 },
    { '': [1], 1: [5, 2, 3], 2: [4] },
  ],
  [
    'beside a root',
    2,
    1,
    false,
    { parentId: 99, treeLevel: 1, treeOrder: 1 },
    { '': [2, 1, 5], 1: [3], 2: [4] },
  ],
])('a drop %s', (_, id, target, isInto, move, after) => {
  const asked = moveTo(branchesOf(entries), find(id), find(target), isInto)
  expect(asked).toEqual({ id, ...move })
  const moved = afterMove(entries, asked)
  expect(shape(moved)).toEqual(after)
  const levelOf = (wanted?: unknown) => Number(moved.find(one => one.id === wanted)?.treeLevel ?? 0)
  // Levels must fit the new tree, also for entries that moved along with their parent. A root's
  // parent is not found and counts as 0, so roots are at level 1.
  for (const one of moved) expect(one.treeLevel).toBe(levelOf(one.parentId) + 1)
})
