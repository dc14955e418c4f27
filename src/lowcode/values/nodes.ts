import { onePer } from '@/commons/utils/onePer'
import { compNames, type ComponentNode } from '../records/nodes'
import type { ParamRow } from '../records/params'
import { stageForm } from '../records/references'

type Nodes = readonly (ComponentNode | Nodes)[]
type Filter = (node: ComponentNode) => boolean

/** Containers whose value is a list of items. */
const dataContainers: ReadonlySet<string> = new Set([
  'card-multiple',
  'tabs',
  compNames.stage,
  compNames.cardList,
  compNames.calendar,
  compNames.carousel,
])
/** These hold data, but their children are still ordinary components of the page. */
const openContainers: ReadonlySet<string> = new Set(['tabs', 'card-multiple'])

/** Whether each item has its own record for the values of the components in it. */
export const hasItems = ({ compName }: ComponentNode) =>
  dataContainers.has(compName) && !openContainers.has(compName)

/**
 * Whether members enter its value. Others, such as tables and buttons, store theirs in the page's data, even inside
 * an item.
 */
export const isFilledIn = ({ type, compName }: ComponentNode) =>
  type === 'form' || compName === compNames.formTable

const isContainer = ({ compAttr }: ComponentNode) => Boolean(compAttr.childList || compAttr.tabs)

/** The lists of components inside a container: one per column or tab. */
export const columnsOf = ({ compAttr: { childList, tabs } }: ComponentNode): ComponentNode[][] =>
  (childList ?? tabs?.flatMap(tab => tab.content?.compAttr.childList ?? []) ?? []).filter(Array.isArray)

/**
 * The components of a page in their order, without containers. Mode 2 also returns containers that hold data, mostly
 * without their children. Mode 3 also returns stages, with their children.
 */
export function collectComponents(
  nodes: Nodes | undefined,
  filter: Filter = () => true,
  mode: 1 | 2 | 3 = 1,
): ComponentNode[] {
  const inside = (node: ComponentNode) =>
    columnsOf(node).flatMap(column => collectComponents(column, filter, mode))
  return (nodes ?? []).flatMap((node): ComponentNode[] => {
    if (Array.isArray(node)) return collectComponents(node, filter, mode)
    const component = node as ComponentNode
    const { compName, compAttr } = component
    if (mode === 3 && compName === compNames.stage) return [component, ...inside(component)]
    if (mode === 2 && dataContainers.has(compName) && compAttr.definedSaaSData)
      return openContainers.has(compName) ? [component, ...inside(component)] : [component]
    if (isContainer(component)) return inside(component)
    return filter(component) ? [component] : []
  })
}

/** The containers of a page. Outer ones come first. */
export const collectContainers = (
  nodes: readonly ComponentNode[] | undefined,
  filter: Filter = () => true,
): ComponentNode[] =>
  (nodes ?? [])
    .filter(isContainer)
    .flatMap(node => [
      ...(filter(node) ? [node] : []),
      ...columnsOf(node).flatMap(column => collectContainers(column, filter)),
    ])

export interface PathEntry {
  type: 'layout' | 'normal'
  comp: ComponentNode
  /** The column that contains the next entry. */
  cellIndex?: number
  index: number
}

/** The path from the page to a component, through its containers. */
export function findCompPath(nodes: readonly ComponentNode[], uid: string): PathEntry[] {
  for (const [index, comp] of nodes.entries()) {
    if (comp.compAttr.uid === uid)
      return [{ type: comp.type === 'layout' ? 'layout' : 'normal', comp, index }]
    for (const [cellIndex, column] of columnsOf(comp).entries()) {
      const path = findCompPath(column, uid)
      if (path.length) return [{ type: 'layout', comp, cellIndex, index }, ...path]
    }
  }
  return []
}

/** The fields of one item in a list container. Components in a stage only see its form. */
export function loopFields({
  compName,
  compAttr,
}: ComponentNode): (ParamRow & { value: ParamRow['code'] })[] {
  const item = compAttr.definedSaaSData?.[0]?.children?.[0]?.children ?? []
  const fields =
    compName === compNames.stage ? (item.find(({ code }) => code === stageForm)?.children ?? []) : item
  return fields.map(field => ({ ...field, value: field.code }))
}

/** The nearest list container around a component. */
export const repeatedAround = (uid: string, roots: readonly ComponentNode[]): ComponentNode | undefined =>
  findCompPath(roots, uid)
    .slice(0, -1)
    .reverse()
    .find(({ comp }) => dataContainers.has(comp.compName) && loopFields(comp).length)?.comp

/** The fields of the item that a component is in. */
export function nearestLoopFields({ compAttr }: ComponentNode, roots: readonly ComponentNode[]) {
  const around = repeatedAround(compAttr.uid, roots)
  return around ? loopFields(around) : []
}

/** All components of a page by uid. Cached for each configuration. */
export const nodesByUid = onePer((nodes: readonly ComponentNode[]): ReadonlyMap<string, ComponentNode> => {
  const all = [...collectContainers(nodes), ...collectComponents(nodes)]
  return new Map(all.map(node => [node.compAttr.uid, node]))
})
