import { toRaw } from 'vue'
import { scopeNames, type ItemScope, type NodeProps } from './nodeProps'

/**
 * What a container hands on to the components inside it: no more than there is, as every one of them takes it up. To be
 * called while drawing, which follows each change of the container's own properties.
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
