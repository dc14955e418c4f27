import type { ConfiguredComponent } from '../components/configured'
import type { ComponentDefinition } from '../components/definition'
import { configuredComponents } from '../page/components'
import type { ComponentNode } from '../records/nodes'

export type DescribedComponent = ConfiguredComponent & { described: ComponentDefinition }

const known = new Map<string, DescribedComponent>()

/** The descriptions of all components, which the designer needs at once. */
export async function loadDefinitions() {
  if (known.size) return
  const all = await Promise.all(
    configuredComponents.map(async entry => ({ ...entry, described: (await entry.definition()).default })),
  )
  for (const entry of all) known.set(entry.compName, entry)
}

export const describedComponents = (): readonly DescribedComponent[] => [...known.values()]

/** What is known of a component; nothing of those that outside libraries draw. */
export const definitionFor = ({ compName }: Pick<ComponentNode, 'compName'>) => known.get(compName)?.described
