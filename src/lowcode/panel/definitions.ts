import type { ConfiguredComponent } from '../components/configured'
import type { ComponentDefinition } from '../components/definition'
import { configuredComponents } from '../page/components'
import type { ComponentNode } from '../records/nodes'

export type DescribedComponent = ConfiguredComponent & { described: ComponentDefinition }

const known = new Map<string, DescribedComponent>()

/** Loads the definitions of all components, because the designer needs all of them at once. */
export async function loadDefinitions() {
  if (known.size) return
  const all = await Promise.all(
    configuredComponents.map(async entry => ({ ...entry, described: (await entry.definition()).default })),
  )
  for (const entry of all) known.set(entry.compName, entry)
}

export const describedComponents = (): readonly DescribedComponent[] => [...known.values()]

/** The definition of a component. Undefined for components of outside libraries. */
export const definitionFor = ({ compName }: Pick<ComponentNode, 'compName'>) => known.get(compName)?.described
