import type { PositionNode } from '@/api/siteLists'

export interface PositionBranch extends PositionNode {
  children: PositionBranch[]
  /** The names of all above it, each followed by ">". */
  pname: string
}

/** The channels below a node, each with its own, in their order. */
export function channelTree(
  nodes: readonly PositionNode[],
  above: Pick<PositionNode, 'id'> & { name?: string; pname?: string } = { id: '' },
): PositionBranch[] {
  const pname = above.name ? `${above.pname ?? ''}${above.name}>` : ''
  return nodes
    .filter(({ parentId }) => (parentId ?? '') === above.id)
    .sort((one, other) => one.sequence - other.sequence)
    .map(node => ({ ...node, pname, children: channelTree(nodes, { ...node, pname }) }))
}
