import { h, vShow, withDirectives, type CSSProperties, type VNode } from 'vue'
import { useDesign } from '../../page/design'
import { useNodes } from '../../page/useNodes'
import type { ComponentNode } from '../../records/nodes'
import type { ItemScope } from '../nodeProps'
import type { Column } from './columns'

/** How a container with tabs or steps shows a child: the scope to pass down, and whether the child is visible. */
export interface Part {
  scope: ItemScope
  isShown: boolean
}
/** Undefined if the child is not rendered at all. */
export type PartOf = (node: ComponentNode) => Part | undefined

/** A column with margins needs a row around it. Otherwise it would be wider than its container. */
const hasRoomBeside = ({ marginLeft, marginRight }: CSSProperties) =>
  [marginLeft, marginRight].some(side => parseFloat(String(side)))

/**
 * Renders the columns of a container with their children. A single column needs no element around it. `scope` is the
 * same for all children, or a function for containers with tabs or steps.
 */
export function useColumns() {
  const draw = useNodes()
  const design = useDesign()
  /** Tells the designer where a dropped component is inserted. */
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
