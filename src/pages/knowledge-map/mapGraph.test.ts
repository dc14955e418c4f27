/*
 * Checks how the map folds, unfolds and links its nodes, and how labels break inside circles. The
 * graph functions return new graphs, so the tests share one start graph and chain taps on it.
 */
import { describe, expect, it } from 'vitest'
import { isUnfolded, startGraph, stepTo, unfold, type MapGraph } from './mapGraph'
import { inCircle, kinds, nodeOf } from './mapNodes'

const course = (id: string) => nodeOf(kinds.course, 0, id, id)
const start = startGraph('me', [nodeOf(kinds.content, 0, 'content', 'A'), nodeOf(kinds.tags, 4, 'tags', 'B')])
const placed = (graph: MapGraph, id: string) => graph.nodes.find(({ name }) => name === id)!
const names = ({ nodes }: MapGraph) => nodes.map(({ name }) => name)
const tap = (graph: MapGraph, id: string, ...found: string[]) => {
  const node = placed(graph, id)
  // Asked before the step, because `stepTo` removes the node's children; asked afterwards, an open
  // node would look folded and unfold again at once.
  const wasUnfolded = isUnfolded(graph, node)
  const next = stepTo(graph, node)
  return wasUnfolded ? next : unfold(next, node, found.map(course))
}

describe('the map', () => {
  it('unfolds a node with one tap and folds it with the next', () => {
    const open = tap(start, 'content', 'c1', 'c2')
    expect(names(open)).toEqual(['content', 'tags', 'c1', 'c2'])
    expect(names(tap(open, 'content', 'c1', 'c2'))).toEqual(['content', 'tags'])
  })

  it('folds what lies further out on another branch, and begins its way there', () => {
    // Both roots have level 1, so the step to 'tags' drops c1 at level 2 and leaves nothing of the
    // old path.
    const open = tap(tap(start, 'content', 'c1'), 'tags', 't1')
    expect(names(open)).toEqual(['content', 'tags', 't1'])
    expect(open.path.map(({ name }) => name)).toEqual(['tags'])
  })

  it('links what is drawn beside it, and neither the member nor the way back', () => {
    // 'me' is the center and 'content' lies on the path, so both are skipped; c2 is already drawn
    // and gains only a link.
    const open = tap(tap(start, 'content', 'c1', 'c2'), 'c1', 'c2', 'me', 'content', 'c3')
    expect(names(open)).toEqual(['content', 'tags', 'c1', 'c2', 'c3'])
    expect(open.links.filter(({ source }) => source === 'c1').map(({ target }) => target)).toEqual([
      'c2',
      'c3',
    ])
  })
})

it.each([
  ['岗位', '岗位'],
  ['四个字吧', '四个\n字吧'],
  ['五个字的名', '五个字\n的名'],
  ['七个字的名字呀', '七个字\n的名字...'],
  ['Учебные материалы', 'Учебные\nматериалы'],
])('writes %s into a circle', (name, label) => {
  expect(inCircle(name)).toBe(label)
})
