/*
 * Checks `channelTree` with five channels given out of order, three levels deep. `drawn` turns
 * each branch into its path and its children, so one comparison covers order, nesting and `pname`.
 */
import { expect, test } from 'vitest'
import { channelTree, type PositionBranch } from './channelTree'

const node = (id: string, parentId: string, sequence: number) => ({
  id,
  parentId,
  name: id,
  type: 1,
  sequence,
})

test('channels stand in their order at every depth and know what is above them', () => {
  const tree = channelTree([
    node('C', 'B', 1),
    node('B2', 'A', 3),
    node('A', '', 2),
    node('B', 'A', 1),
    node('Z', '', 1),
  ])
  const drawn = (branches: PositionBranch[]): unknown[] =>
    branches.map(({ name, pname, children }) => [pname + name, ...drawn(children)])
  expect(drawn(tree)).toEqual([['Z'], ['A', ['A>B', ['A>B>C']], ['A>B2']]])
})
