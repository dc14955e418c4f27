import type { ComponentNode } from '../../../records/nodes'
import { definitionFor } from '../../definitions'
import { operatorOptions } from '../../../records/actionTables'
import { getLabelText } from '../../../texts'
import { collectComponents, collectContainers } from '../../../values/nodes'

interface Choice {
  value: string
  label: string
}

/** The states and commands of a component. Without any, it can be shown and hidden. */
const viewsOf = (node: ComponentNode): Choice[] => {
  const own: readonly { label: string; code: string }[] =
    node.compAttr.operatorOptions ?? definitionFor(node)?.states ?? []
  return own.length ? own.map(({ label, code }) => ({ label, value: code })) : operatorOptions.all
}

/** All components of a page with their states and commands. */
export const viewTargets = (roots: readonly ComponentNode[]) =>
  [...collectContainers(roots), ...collectComponents(roots)].map(node => ({
    value: node.compAttr.uid,
    label: getLabelText(node.compAttr, node.title ?? '<未命名>'),
    children: viewsOf(node),
  }))
