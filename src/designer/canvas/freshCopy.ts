import { computed, type ComputedRef } from 'vue'
import { prepareNode } from '@/lowcode/page/prepareNodes'
import type { ComponentNode } from '@/lowcode/records/nodes'
import { readNode } from '@/lowcode/stored/readStored'
import { tidied } from '@/lowcode/stored/tidied'

const copies = new WeakMap<ComponentNode, ComputedRef<ComponentNode>>()

function copyOf(node: ComponentNode): ComponentNode {
  let copy = copies.get(node)
  if (!copy) {
    copy = computed(() => prepareNode(readNode(node, copyOf), ''))
    copies.set(node, copy)
  }
  return copy.value
}

/**
 * A plain copy of a reactive configuration, because the runtime caches styles and events by object. After a change,
 * only the changed component and its parents are copied again.
 */
export const freshCopy = <T>(value: T): T => tidied(value, copyOf)
