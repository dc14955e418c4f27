import type { Place } from '@/lowcode/panel/designedPage'
import { definitionFor } from '@/lowcode/panel/definitions'
import type { ComponentNode } from '@/lowcode/records/nodes'
import { findCompPath } from '@/lowcode/values/nodes'

/** Why a component may not stand in a place, as the containers around it say; nothing when it may. */
export function refusalOf(
  node: ComponentNode,
  { container }: Place,
  roots: readonly ComponentNode[],
): string | undefined {
  const around = container ? findCompPath(roots, container).reverse() : []
  for (const [index, { comp }] of around.entries()) {
    const refusal = definitionFor(comp)?.drop?.(node, index === 0)
    if (refusal) return refusal
  }
  return undefined
}
