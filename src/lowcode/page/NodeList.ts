/*
 * Draws the nodes in order in one column, and keeps their errors from the components above.
 */
import { defineComponent, h, onErrorCaptured } from 'vue'
import type { ComponentNode } from '../records/nodes'
import { nodeAround, tellOdd } from './guarded'
import { useNodes } from './useNodes'

/** The top-level components of a page. */
export default defineComponent(
  (props: { nodes: readonly ComponentNode[] }) => {
    const draw = useNodes()
    onErrorCaptured((error, instance) => {
      tellOdd(nodeAround(instance), error)
      // Ends the error here: Vue would otherwise pass it on to the parents and the app's handler.
      return false
    })
    return () =>
      h(
        'div',
        { class: 'node-column alone' },
        props.nodes.map(node => draw(node)),
      )
  },
  { name: 'NodeList', props: ['nodes'] },
)
