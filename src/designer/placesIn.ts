import type { ComponentNode } from '@/lowcode/records/nodes'
import { columnsOf, hasItems } from '@/lowcode/values/nodes'

type Place = [node: ComponentNode, around?: ComponentNode]

/** All components, each with the list or stage that stores its value, if any. */
export const placesIn = (nodes: readonly ComponentNode[], around?: ComponentNode): Place[] =>
  nodes.flatMap((node): Place[] => [
    [node, around],
    ...columnsOf(node).flatMap(column => placesIn(column, hasItems(node) ? node : around)),
  ])
