import { h, type CSSProperties, type VNode } from 'vue'
import { useDesign } from '../../page/design'
import { useNodes } from '../../page/useNodes'
import type { ItemScope } from '../nodeProps'
import type { Column } from './columns'

/** Draws the columns of a container with everything in them. A single one is the container's own element. */
export function useColumns() {
  const draw = useNodes()
  const design = useDesign()
  /** Tells the designer what is dropped here. */
  const place = ({ container }: Column, index: number) =>
    design && { 'data-container': container, 'data-column': index }
  return (columns: readonly Column[], scope: ItemScope, boxStyle?: CSSProperties): VNode => {
    const children = ({ nodes }: Column) => nodes.map(node => draw(node, scope))
    const [first, ...others] = columns
    if (first && !others.length)
      return h(
        'div',
        { class: 'node-column alone', style: [first.style, boxStyle], ...place(first, 0) },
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
