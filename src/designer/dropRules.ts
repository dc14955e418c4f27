import type { Place } from '@/lowcode/panel/designedPage'
import { definitionFor } from '@/lowcode/panel/definitions'
import type { ComponentNode } from '@/lowcode/records/nodes'
import { findCompPath } from '@/lowcode/values/nodes'

/** Returns a message if one of the containers does not allow a component at this position. */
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
