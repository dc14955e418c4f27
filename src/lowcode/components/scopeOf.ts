import { toRaw } from 'vue'
import { scopeNames, type ItemScope, type NodeProps } from './nodeProps'

/**
 * What a container passes down to its children. Undefined entries are left out, as every child receives them all. Call
 * it while rendering, so that it follows changes of the container's props.
 */
export function scopeOf(props: Readonly<NodeProps>, own: ItemScope = {}): ItemScope {
  const around = toRaw(props)
  const scope: Record<string, unknown> = {}
  for (const name of scopeNames) {
    const value = own[name] ?? around[name]
    if (value) scope[name] = value
  }
  return scope
}
