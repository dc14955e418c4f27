import { h, resolveDynamicComponent, type Component, type FunctionalComponent } from 'vue'
import type { ComponentNode } from '../records/nodes'

/** A component that a library has registered globally. Empty until the library is loaded. */
export const SaaSComp: FunctionalComponent<{
  compName: string
  params: ComponentNode
  preview?: boolean
}> = ({ compName, params, preview = false }) => {
  const component = resolveDynamicComponent(compName) as Component | string
  return typeof component === 'string' ? undefined : h(component, { params, compData: params, preview })
}
SaaSComp.props = ['compName', 'params', 'preview']
