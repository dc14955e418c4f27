import { definitionFor, type DescribedComponent } from '@/lowcode/panel/definitions'
import { getDefaultStyleConfig } from '@/lowcode/page/defaultStyle'
import type { ComponentNode } from '@/lowcode/records/nodes'
import { ensureDefaultLabel, genUniqueId } from '@/lowcode/values/baseUtils'
import { applyOperator } from '@/lowcode/values/operatorUtils'

/** A control of the list as a component that nobody has changed yet. */
export function nodeOf({ type, compName, described }: DescribedComponent, client: 0 | 1): ComponentNode {
  const { title, group, defaults, fresh } = described
  const node: ComponentNode = {
    type,
    compName,
    client,
    title,
    categoryLabel: group,
    compAttr: { uid: genUniqueId(), operator: 'show', ...structuredClone({ ...defaults, ...fresh }) },
  }
  ensureDefaultLabel(node.compAttr, title)
  node.compAttr.styleConfig = getDefaultStyleConfig(node)
  return node
}

/** Gives a component what its kind has and older pages lack. A present key keeps its value. */
export function completeNode(node: ComponentNode) {
  const { defaults = {}, states } = definitionFor(node) ?? {}
  applyOperator(node.compAttr)
  // An older kind of tabs keeps its components elsewhere.
  if (node.compAttr.tabs) return
  for (const [key, value] of Object.entries(defaults))
    if (!(key in node.compAttr)) node.compAttr[key] = structuredClone(value)
  if (states) node.compAttr.operatorOptions ??= states.map(state => ({ ...state }))
}
