import { h, vShow, withDirectives, type CSSProperties, type VNode } from 'vue'
import { useDesign } from '../../page/design'
import { useNodes } from '../../page/useNodes'
import type { ComponentNode } from '../../records/nodes'
import type { ItemScope } from '../nodeProps'
import type { Column } from './columns'

/** What a container that shows its children in parts says of each: what it hears, and whether it is in view. */
export interface Part {
  scope: ItemScope
  isShown: boolean
}
/** Nothing for a child that is not to be there at all. */
export type PartOf = (node: ComponentNode) => Part | undefined

/** What stands beside a column takes from its room, which needs a row around it. */
const hasRoomBeside = ({ marginLeft, marginRight }: CSSProperties) =>
  [marginLeft, marginRight].some(side => parseFloat(String(side)))

/**
 * Draws the columns of a container with everything in them. A single one is the container's own element. In place of one
 * scope for all children a function may tell the part of each.
 */
export function useColumns() {
  const draw = useNodes()
  const design = useDesign()
  /** Tells the designer what is dropped here. */
  const place = ({ container }: Column, index: number) =>
    design && { 'data-container': container, 'data-column': index }
  function drawPart(node: ComponentNode, partOf: PartOf) {
    const part = partOf(node)
    const drawn = part && draw(node, part.scope)
    return drawn && withDirectives(drawn, [[vShow, part.isShown]])
  }
  return (columns: readonly Column[], scope: ItemScope | PartOf, boxStyle?: CSSProperties): VNode => {
    const children = ({ nodes }: Column) =>
      nodes.map(node => (typeof scope === 'function' ? drawPart(node, scope) : draw(node, scope)))
    const [first, ...others] = columns
    if (first && !others.length && !hasRoomBeside(first.style))
      return h(
        'div',
        {
          class: 'node-column alone',
          style: [first.style, boxStyle],
          ...place(first, 0),
        },
        children(first),
      )
    return h(
      'div',
      { class: 'node-columns', style: boxStyle },
      columns.map((column, index) =>
        h('div', { class: 'node-column', style: column.style, ...place(column, index) }, children(column)),
      ),
    )
  }
}
