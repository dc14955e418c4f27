import type { Profile } from '../profile'
import type { ComponentNode } from '../records/nodes'
import { readNode } from '../stored/readStored'

/** For developers: components from this device's storage replace those with the same uid, or are added to the page. */
export function withDebugNodes(nodes: ComponentNode[], { readsDebugNodes }: Profile): ComponentNode[] {
  const text = readsDebugNodes && localStorage.getItem('render-component-debugData')
  if (!text) return nodes
  try {
    const own = new Map(
      (JSON.parse(text) as ComponentNode[]).map(stored => {
        const node = readNode(stored)
        return [node.compAttr.uid, node]
      }),
    )
    const replaced = nodes.map(node => own.get(node.compAttr.uid) ?? node)
    return [...replaced, ...[...own.values()].filter(node => !replaced.includes(node))]
  } catch (error) {
    console.error('debug data:', error)
    return nodes
  }
}
