/*
 * Changes the kind of references in place, according to where the components stand now. It first
 * records the surrounding list or stage of each filled-in component, then goes through all
 * components and compares their surroundings with those of the fields they refer to. Attributes
 * and action models are handled alike.
 */
import { toRaw } from 'vue'
import { isSame } from '@/commons/utils/copyOf'
import type { ComponentNode } from '@/lowcode/records/nodes'
import { attributeMark, dataKinds, wholeValue } from '@/lowcode/records/references'
import { isFilledIn } from '@/lowcode/values/nodes'
import { placesIn } from './placesIn'
import { withReferences, type Reference } from './withReferences'

/** Whoever shares a record with a field finds its value there, and all others in the page's data. */
export function referByPlace(roots: readonly ComponentNode[]) {
  const places = placesIn(roots)
  const fields = new Map(
    places.flatMap(([node, around]) => (isFilledIn(node) ? [[node.compAttr.uid, around]] : [])),
  )
  const { component, loopItem } = dataKinds
  for (const [node, around] of places) {
    const change = (reference: Reference): Reference => {
      const [kind, id, ...path] = reference
      const isValue = (kind === component || kind === loopItem) && !String(path[0]).startsWith(attributeMark)
      if (!isValue || !fields.has(String(id))) return reference
      // Without the check of `around`, two components outside any list would count as sharing a
      // record, since undefined equals undefined.
      const isShared = around && fields.get(String(id)) === around
      return isShared ? [loopItem, id, ...path.filter(step => step !== wholeValue)] : [component, id, ...path]
    }
    // Pickers of people know the page's data alone.
    const { childList: _, tabs: __, rootOrganization: ___, ...own } = toRaw(node.compAttr)
    const attributes = withReferences(own, change)
    // `withReferences` returns a copy even if nothing changed, so the contents are compared to
    // avoid needless writes to a reactive node.
    if (!isSame(attributes, own)) Object.assign(node.compAttr, attributes)
    const model = toRaw(node).actionModel
    const actionModel = withReferences(model, change)
    if (!isSame(actionModel, model)) node.actionModel = actionModel
  }
}
