import { defineComponent, provide } from 'vue'
import type { ComponentNode } from '../records/nodes'
import { componentEvents } from './events'
import { containerName, useRenderContainer, type RenderContainer } from './pageInterface'

/** Around a component that administrators put together: what lies inside may raise the events that it defines. */
export const OwnedEvents = defineComponent(
  (props: { owner: ComponentNode }, { slots }) => {
    const around = useRenderContainer()
    const inside: RenderContainer = {
      ...around,
      ...componentEvents(around.pageInterface, () => props.owner),
    }
    provide(containerName, () => inside)
    return () => slots.default?.()
  },
  { name: 'OwnedEvents', props: ['owner'] },
)
