import type { ComponentPublicInstance } from 'vue'
import type { ComponentNode } from '../records/nodes'

/** Logs which component is broken. The others keep working. */
export const tellOdd = (node: ComponentNode | undefined, error: unknown) =>
  console.error(`component ${node?.compName} ${node?.compAttr.uid}:`, error)

/** Runs code of one component, so that an error doesn't stop the others. */
export function guarded<T>(node: ComponentNode, work: () => T): T | undefined {
  try {
    return work()
  } catch (error) {
    tellOdd(node, error)
    return undefined
  }
}

/** The configured component that a Vue instance belongs to. */
export function nodeAround(instance: ComponentPublicInstance | null): ComponentNode | undefined {
  for (let around = instance; around; around = around.$parent) {
    const { compData } = { ...around.$attrs, ...around.$props } as { compData?: ComponentNode }
    if (compData) return compData
  }
  return undefined
}
