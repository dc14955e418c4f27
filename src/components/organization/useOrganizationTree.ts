import { shallowRef } from 'vue'
import type { OrganizationNode } from '@/api/personEdit'
import { newestOnly } from '@/commons/utils/calls'

/**
 * Navigates an organisation tree: the path to the open organisation, and its children. The one that was opened or tapped
 * last is selected.
 */
export function useOrganizationTree<Node extends OrganizationNode>(
  childrenOf: (node: Node) => Promise<Node[]>,
) {
  const path = shallowRef<Node[]>([])
  const nodes = shallowRef<Node[]>([])
  const chosen = shallowRef<Node>()
  const turns = newestOnly()

  async function open(way: Node[]) {
    const isNewest = turns.begin()
    const last = way.at(-1)
    path.value = way
    chosen.value = last
    nodes.value = []
    const below = last ? await childrenOf(last) : []
    // A slow response must not replace the organisation that was opened after it.
    if (isNewest()) nodes.value = below
  }

  return {
    path,
    nodes,
    chosen,
    open,
    /** Back to an entry of the way, counted from 1 at the top. */
    goUp: (depth: number) => open(path.value.slice(0, depth)),
    async pick(node: Node) {
      if (node.isParent) return open([...path.value, node])
      const isNewest = turns.begin()
      chosen.value = node
      if (node.isParent === false) return
      // The service does not say whether there are children.
      const below = await childrenOf(node)
      if (!isNewest() || !below.length) return
      path.value = [...path.value, node]
      nodes.value = below
    },
  }
}

export type OrganizationTree = ReturnType<typeof useOrganizationTree>
