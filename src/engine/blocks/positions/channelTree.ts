import type { PositionNode } from '@/api/siteLists'

export interface PositionBranch extends PositionNode {
  children: PositionBranch[]
  /** The names of all above it, each followed by ">". */
  pname: string
}

/** The channels below a node, each with its own, in their order. On top stand those whose parent is not among them. */
export function channelTree(
  nodes: readonly PositionNode[],
  above?: PositionNode & { pname: string },
): PositionBranch[] {
  const pname = above ? `${above.pname}${above.name}>` : ''
  return nodes
    .filter(({ parentId }) => (above ? parentId === above.id : !nodes.some(({ id }) => id === parentId)))
    .sort((one, other) => one.sequence - other.sequence)
    .map(node => ({ ...node, pname, children: channelTree(nodes, { ...node, pname }) }))
}
