/*
 * Creates nodes from described components and completes nodes with data from their definitions.
 */
import { definitionFor, type DescribedComponent } from '@/lowcode/panel/definitions'
import { getDefaultStyleConfig } from '@/lowcode/page/defaultStyle'
import type { ComponentNode } from '@/lowcode/records/nodes'
import { ensureDefaultLabel, genUniqueId } from '@/lowcode/values/baseUtils'
import { applyOperator } from '@/lowcode/values/operatorUtils'

/** Creates a component with its default settings. */
export function nodeOf(
  { type, compName, defaults, described }: DescribedComponent,
  client: 0 | 1,
): ComponentNode {
  // `fresh` is merged over `defaults`, and `apis` over both. The result is cloned, so that editing
  // one component does not change the defaults of the next.
  const { title, group, fresh, apis } = described
  const node: ComponentNode = {
    type,
    compName,
    client,
    title,
    categoryLabel: group,
    compAttr: {
      uid: genUniqueId(),
      operator: 'show',
      ...structuredClone({ ...defaults, ...fresh, ...(apis && { apis }) }),
    },
  }
  ensureDefaultLabel(node.compAttr, title)
  // Comes last, because the style is derived from the node with its label and attributes.
  node.compAttr.styleConfig = getDefaultStyleConfig(node)
  return node
}

/** Adds data that only the designer and other tools need. */
export function completeNode({ compName, compAttr }: ComponentNode) {
  const { apis, states } = definitionFor({ compName }) ?? {}
  applyOperator(compAttr)
  if (apis) compAttr.apis = structuredClone(apis)
  // Existing options are kept, whereas `apis` is replaced on each call.
  if (states) compAttr.operatorOptions ??= states.map(state => ({ ...state }))
}
