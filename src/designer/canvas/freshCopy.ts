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
 * A copy of a reactive configuration for the runtime, which remembers styles and events by object. After a change only
 * the component that it belongs to is copied anew, and those around it.
 */
export const freshCopy = <T>(value: T): T => tidied(value, copyOf)
