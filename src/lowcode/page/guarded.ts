import type { ComponentPublicInstance } from 'vue'
import type { ComponentNode } from '../records/nodes'

/** What is odd about a component costs only itself; whoever looks after the page reads which one it is. */
export const tellOdd = (node: ComponentNode | undefined, error: unknown) =>
  console.error(`component ${node?.compName} ${node?.compAttr.uid}:`, error)

/** Something that a component does while others wait for their turn. */
export function guarded<T>(node: ComponentNode, work: () => T): T | undefined {
  try {
    return work()
  } catch (error) {
    tellOdd(node, error)
    return undefined
  }
}

/** The configured component that something drawn belongs to. */
export function nodeAround(instance: ComponentPublicInstance | null): ComponentNode | undefined {
  for (let around = instance; around; around = around.$parent) {
    const { compData } = { ...around.$attrs, ...around.$props } as { compData?: ComponentNode }
    if (compData) return compData
  }
  return undefined
}
