import { toRaw } from 'vue'
import { isSame } from '@/commons/utils/copyOf'
import type { ComponentNode } from '@/lowcode/records/nodes'
import { attributeMark, dataKinds, wholeValue } from '@/lowcode/records/references'
import { isFilledIn } from '@/lowcode/values/nodes'
import { placesIn } from './placesIn'
import { withReferences, type Reference } from './withReferences'

/**
 * Whether two components are in the same list or stage and so share its records. Undefined if one of them is not on the
 * page.
 */
function sharingIn(roots: readonly ComponentNode[]) {
  const lists = new Map(placesIn(roots).map(([{ compAttr }, around]) => [compAttr.uid, around?.compAttr.uid]))
  return (one: string, other: string) =>
    lists.has(one) && lists.has(other)
      ? Boolean(lists.get(one)) && lists.get(one) === lists.get(other)
      : undefined
}

/**
 * Keeps references valid when a component is moved into or out of a list or stage, because its value is then stored
 * elsewhere. Call this before the move, and the returned function after it.
 */
export function keepReferences(roots: readonly ComponentNode[]) {
  const didShare = sharingIn(roots)
  return () => {
    const shares = sharingIn(roots)
    const nodes = placesIn(roots).map(([node]) => node)
    const fields = new Set(nodes.filter(isFilledIn).map(({ compAttr }) => compAttr.uid))
    const { component, loopItem } = dataKinds
    for (const node of nodes) {
      const { uid } = node.compAttr
      const change = (reference: Reference): Reference => {
        const [kind, id, ...path] = reference
        const field = String(id)
        const isValue = fields.has(field) && !String(path[0]).startsWith(attributeMark)
        const isShared = shares(uid, field)
        if (!isValue || isShared === didShare(uid, field)) return reference
        if (kind === component && isShared) return [loopItem, id, ...path.filter(step => step !== wholeValue)]
        return kind === loopItem && !isShared ? [component, id, ...path] : reference
      }
      // `rootOrganization` is excluded, because it can only refer to the page's data.
      const { childList: _, tabs: __, rootOrganization: ___, ...own } = toRaw(node.compAttr)
      const renewed: typeof own = withReferences(own, change)
      for (const key in own) if (!isSame(renewed[key], own[key])) node.compAttr[key] = renewed[key]
      const model = toRaw(node).actionModel
      const actionModel = withReferences(model, change)
      if (!isSame(actionModel, model)) node.actionModel = actionModel
    }
  }
}
