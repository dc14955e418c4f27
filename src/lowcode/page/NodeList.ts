import { defineComponent, h } from 'vue'
import type { ComponentNode } from '../records/nodes'
import { useNodes } from './useNodes'

/** The components that a page holds itself, in rows of twelve parts. */
export default defineComponent(
  (props: { nodes: readonly ComponentNode[] }) => {
    const draw = useNodes()
    return () =>
      h(
        'div',
        { class: 'node-column alone' },
        props.nodes.map(node => draw(node)),
      )
  },
  { name: 'NodeList', props: ['nodes'] },
)
