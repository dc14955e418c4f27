import type { ItemScope, NodeProps } from './nodeProps'

/** What a container hands on to the components inside it. */
export function scopeOf(props: Readonly<NodeProps>, own: ItemScope = {}): ItemScope {
  const { compData: _, trigFunc: _run, initCompEventManageInstance: _make, ...around } = props
  return { ...around, ...own, parentTabKey: own.parentTabKey ?? around.parentTabKey }
}
