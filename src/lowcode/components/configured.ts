import type { Component } from 'vue'
import type { NodeType } from '../records/nodes'
import type { ComponentDefinition } from './definition'

type Load = () => Promise<{ default: Component }>

/** A configured component, as its folder describes it. */
export interface ConfiguredComponent {
  type: NodeType
  /** The name that page configurations know it by. */
  compName: string
  /** What draws it on phones, and on the desktop. */
  mobile?: Load
  desktop?: Load
  /** False where the desktop has a component of its own for the same, and draws this one on older pages. */
  isOfferedOnDesktop?: boolean
  /** Its panel in the designer, for both kinds of pages. */
  panel?: Load
  definition: () => Promise<{ default: ComponentDefinition }>
}
