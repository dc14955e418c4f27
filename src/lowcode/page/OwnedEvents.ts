import { defineComponent, provide } from 'vue'
import type { ComponentNode } from '../records/nodes'
import { componentEvents } from './events'
import { containerName, useRenderContainer, type RenderContainer } from './pageInterface'

/** Wraps a custom component, so that the components inside can trigger its events. */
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
