import type { MapNode } from './mapNodes'

export interface PlacedNode extends MapNode {
  parentId: string
  /** 1 beside the member, and one more with each step outwards. */
  level: number
}
export interface MapLink {
  source: string
  target: string
  /** The level of its target. */
  level: number
}

/** What is drawn around the member, and the way of taps that leads outwards. */
export interface MapGraph {
  center: string
  nodes: PlacedNode[]
  links: MapLink[]
  path: PlacedNode[]
}

/** Hangs nodes on a parent. One that is drawn already gets a link only, and the way back is not drawn again. */
function hang(graph: MapGraph, parentId: string, level: number, found: readonly MapNode[]): MapGraph {
  const nodes = [...graph.nodes]
  const links = [...graph.links]
  for (const node of found) {
    if (node.name === graph.center || graph.path.some(({ name }) => name === node.name)) continue
    if (!nodes.some(({ name }) => name === node.name)) nodes.push({ ...node, parentId, level })
    links.push({ source: parentId, target: node.name, level })
  }
  return { ...graph, nodes, links }
}

export const startGraph = (center: string, roots: readonly MapNode[]) =>
  hang({ center, nodes: [], links: [], path: [] }, center, 1, roots)

export const unfold = (graph: MapGraph, { name, level }: PlacedNode, found: readonly MapNode[]) =>
  hang(graph, name, level + 1, found)

export const isUnfolded = ({ nodes, links }: MapGraph, { name }: MapNode) =>
  nodes.some(({ parentId }) => parentId === name) || links.some(({ source }) => source === name)

/** A tap leads the way to its node, and folds everything further out. */
export function stepTo(graph: MapGraph, node: PlacedNode): MapGraph {
  const before = graph.path.filter(({ level }) => level < node.level)
  const leadsHere = before.some(({ name }) => name === node.parentId)
  return {
    center: graph.center,
    nodes: graph.nodes.filter(({ level }) => level <= node.level),
    links: graph.links.filter(({ level }) => level <= node.level),
    path: [...(leadsHere ? before : []), node],
  }
}
