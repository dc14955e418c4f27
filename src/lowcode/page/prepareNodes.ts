import { markRaw, shallowReactive } from 'vue'
import { pageProfile } from '../profile'
import type { ComponentNode } from '../records/nodes'
import { nodesByUid } from '../values/nodes'
import { applyOperator } from '../values/operatorUtils'
import { completeStyle } from './defaultStyle'

export function prepareNode(node: ComponentNode, outerPageId: string, profile = pageProfile) {
  applyOperator(node.compAttr)
  completeStyle(node, profile)
  node.compAttr = shallowReactive(node.compAttr)
  node.outerPageId = outerPageId
  return node
}

/**
 * Only the attributes are reactive: nothing else of a configuration changes while the page is shown. This saves much
 * time on large pages.
 */
export function prepareNodes(nodes: ComponentNode[], outerPageId: string, profile = pageProfile) {
  for (const node of nodesByUid(nodes).values()) prepareNode(node, outerPageId, profile)
  return markRaw(nodes)
}
