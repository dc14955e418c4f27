/*
 * Finds components in the tree of a page and inserts them into its lists. The lookups rely on the
 * path from `findCompPath`, which runs from the outermost container down to the component itself.
 */
import type { ComponentNode } from '@/lowcode/records/nodes'
import type { Place } from '@/lowcode/panel/designedPage'
import { columnsOf, findCompPath } from '@/lowcode/values/nodes'

type Roots = ComponentNode[]

export const findNode = (roots: Roots, uid: string) => findCompPath(roots, uid).at(-1)?.comp

/** The list that contains a component, and its index there. */
export function whereIs(roots: Roots, uid: string) {
  const path = findCompPath(roots, uid)
  const own = path.at(-1)
  if (!own) return undefined
  const around = path.at(-2)
  // The second last step is the container, and its `cellIndex` tells which column the path
  // continues in. A component without a container is in the root list.
  const list = around ? columnsOf(around.comp)[around.cellIndex!]! : roots
  return { list, index: own.index, container: around?.comp, column: around?.cellIndex ?? 0 }
}

export function listAt(roots: Roots, { container, column }: Place): ComponentNode[] | undefined {
  if (!container) return roots
  const node = findNode(roots, container)
  // Undefined if the container is no longer there or has no such column.
  return node && columnsOf(node)[column]
}

export function insertInto(list: ComponentNode[], node: ComponentNode, before?: string) {
  // An absent or unknown `before` gives -1, and the component is then appended.
  const index = list.findIndex(({ compAttr }) => compAttr.uid === before)
  list.splice(index < 0 ? list.length : index, 0, node)
}

/** True if a position is inside the component itself, so that it cannot be moved there. */
export const isWithin = (roots: Roots, uid: string, { container, before }: Place) =>
  before === uid ||
  (container !== undefined && findCompPath(roots, container).some(({ comp }) => comp.compAttr.uid === uid))
