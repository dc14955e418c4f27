import type { ComponentNode } from '../../../records/nodes'
import { definitionFor } from '../../definitions'
import { operatorOptions } from '../../../records/actionTables'
import { getLabelText } from '../../../texts'
import { collectComponents, collectContainers } from '../../../values/nodes'

interface Choice {
  value: string
  label: string
}

/** What actions can do to a component: the states that it offers, else to show and to hide it. */
const viewsOf = (node: ComponentNode): Choice[] => {
  const own: readonly { label: string; code: string }[] =
    node.compAttr.operatorOptions ?? definitionFor(node)?.states ?? []
  return own.length ? own.map(({ label, code }) => ({ label, value: code })) : operatorOptions.all
}

/** Every component of a page with what can be done to it. */
export const viewTargets = (roots: readonly ComponentNode[]) =>
  [...collectContainers(roots), ...collectComponents(roots)].map(node => ({
    value: node.compAttr.uid,
    label: getLabelText(node.compAttr, node.title ?? '<未命名>'),
    children: viewsOf(node),
  }))
