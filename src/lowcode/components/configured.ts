import type { Component } from 'vue'
import type { CompAttr, NodeType } from '../records/nodes'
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
  /** It stands at an edge of the page or floats over it, and takes its box along. */
  leavesItsPlace?: boolean
  /** Its panel in the designer, for both kinds of pages. */
  panel?: Load
  /** What a stored one has where it lacks a key. Pages and the designer share these values: nobody may write into them. */
  defaults?: Readonly<Partial<CompAttr>>
  /** Sets right what depends on its other attributes. */
  complete?: (compAttr: CompAttr) => void
  definition: () => Promise<{ default: ComponentDefinition }>
}
