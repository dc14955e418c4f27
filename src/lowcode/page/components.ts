import { markRaw, type Component } from 'vue'
import { loadCode } from '@/commons/settings/lostCode'
import { lazyView } from '@/components/lazyView'
import type { ConfiguredComponent } from '../components/configured'
import type { ComponentNode } from '../records/nodes'
import { collectComponents, collectContainers } from '../values/nodes'

const folders = import.meta.glob<{ default: ConfiguredComponent }>('../components/*/*/index.ts', {
  eager: true,
})
const known = new Map(Object.values(folders).map(({ default: entry }) => [entry.compName, entry]))

/** Finds one of our own components. Only the name counts, as pages may have stored another type. */
export const componentNamed = (compName: string) => known.get(compName)

type Load = NonNullable<ConfiguredComponent['mobile']>

/** Components of outside libraries, registered under their `compName`. */
export const isBusinessNode = ({ type }: ComponentNode) => type === 'business'

/** Any component that a library renders. */
export const isOutsideNode = (node: ComponentNode) => isBusinessNode(node) || Boolean(node.density)

/**
 * Finds the code for a component or its settings panel: the name of a registered component, or a function that loads
 * one of ours.
 */
export function getCompLoader(
  prefix: string,
  node: ComponentNode,
  forPanel = false,
): string | Load | undefined {
  if (isBusinessNode(node)) return forPanel ? `${node.compName}-control` : node.compName
  if (node.density) return node.name
  if (prefix !== 'components/') return undefined
  const { mobile, desktop, panel } = known.get(node.compName) ?? {}
  return forPanel ? panel : node.client === 1 ? mobile : desktop
}

export const configuredComponents: readonly ConfiguredComponent[] = [...known.values()]

/** What the designer needs to know about a component. Outside libraries don't provide this. */
export const definitionOf = async (node: ComponentNode) =>
  (await known.get(node.compName)?.definition())?.default

const loaded = new Map<Load, Component>()
const byNode = new WeakMap<ComponentNode, Component>()

/** Loads all components of a page before it is shown, so that nothing appears late. */
export async function loadComponents(nodes: readonly ComponentNode[]) {
  const all = [...collectContainers(nodes), ...collectComponents(nodes)]
  const loaders = new Map(all.map(node => [node, getCompLoader('components/', node)]))
  await Promise.all(
    [...new Set(loaders.values())].map(async load => {
      if (typeof load === 'function' && !loaded.has(load))
        loaded.set(load, markRaw((await loadCode(load)).default))
    }),
  )
  for (const [node, load] of loaders) if (typeof load === 'function') byNode.set(node, loaded.get(load)!)
}

const resolved = (loader: ReturnType<typeof getCompLoader>): Component | string | undefined => {
  if (typeof loader !== 'function') return loader
  const component = loaded.get(loader) ?? markRaw(lazyView(loader as never))
  loaded.set(loader, component)
  return component
}

/** The Vue component for a node on a page. */
export const componentOf = (node: ComponentNode) =>
  byNode.get(node) ?? resolved(getCompLoader('components/', node))

/** The Vue components for a column of a container. */
export const getCompsInfor = (prefix: string, nodes: readonly ComponentNode[]) =>
  nodes.map(node => resolved(getCompLoader(prefix, node)))
