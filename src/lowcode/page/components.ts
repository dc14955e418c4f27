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

/** A component of ours. Its name alone tells which: pages have stored some under other types. */
export const componentNamed = (compName: string) => known.get(compName)

type Load = NonNullable<ConfiguredComponent['mobile']>

/** Outside libraries register these under their own names. */
export const isBusinessNode = ({ type }: ComponentNode) => type === 'business'

/** Drawn by a library, under a name of its own or that of its kind. */
export const isOutsideNode = (node: ComponentNode) => isBusinessNode(node) || Boolean(node.density)

/** What draws a component or its panel: the name of a registered one, or how to load one of ours. */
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

/** All components of ours, for designers to offer. */
export const configuredComponents: readonly ConfiguredComponent[] = [...known.values()]

/** What designers must know of a component; outside libraries have no such description. */
export const definitionOf = async (node: ComponentNode) =>
  (await known.get(node.compName)?.definition())?.default

const loaded = new Map<Load, Component>()
const byNode = new WeakMap<ComponentNode, Component>()

/** All files of a page come together, so that nothing of it appears late. */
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

/** What draws a component on its page. */
export const componentOf = (node: ComponentNode) =>
  byNode.get(node) ?? resolved(getCompLoader('components/', node))

/** The same for a column of a container. */
export const getCompsInfor = (prefix: string, nodes: readonly ComponentNode[]) =>
  nodes.map(node => resolved(getCompLoader(prefix, node)))
