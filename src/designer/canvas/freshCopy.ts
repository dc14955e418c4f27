import { computed, type ComputedRef } from 'vue'
import { prepareNode } from '@/lowcode/page/prepareNodes'
import type { ComponentNode } from '@/lowcode/records/nodes'

const copies = new WeakMap<ComponentNode, ComputedRef<ComponentNode>>()

const isNode = (value: object): value is ComponentNode => 'compAttr' in value && 'compName' in value

function copyOf(node: ComponentNode): ComponentNode {
  let copy = copies.get(node)
  if (!copy) {
    copy = computed(() => prepareNode(plainCopy(node), ''))
    copies.set(node, copy)
  }
  return copy.value
}

function plainCopy<T extends object>(record: T): T {
  return Object.fromEntries(Object.entries(record).map(([key, value]) => [key, freshCopy(value)])) as T
}

/**
 * A copy of a reactive configuration for the runtime, which remembers styles and events by object. After a change only
 * the component that it belongs to is copied anew, and those around it.
 */
export function freshCopy<T>(value: T): T {
  if (Array.isArray(value)) return value.map(freshCopy) as T
  if (!value || typeof value !== 'object') return value
  return isNode(value) ? (copyOf(value) as T) : plainCopy(value)
}
