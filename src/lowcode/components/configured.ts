import type { Component } from 'vue'
import type { CompAttr, NodeType } from '../records/nodes'
import type { ComponentDefinition } from './definition'

type Load = () => Promise<{ default: Component }>

/** A configured component, as its folder describes it. */
export interface ConfiguredComponent {
  type: NodeType
  /** The name that page configurations know it by. */
  compName: string
  /** The views for phones and for the desktop. */
  mobile?: Load
  desktop?: Load
  /** False if the desktop has another component for this. Older desktop pages still use this one. */
  isOfferedOnDesktop?: boolean
  /** The component has a fixed or floating position, and its box moves with it. */
  leavesItsPlace?: boolean
  /** Its panel in the designer, for both kinds of pages. */
  panel?: Load
  /**
   * Defaults for missing attributes of a stored component. Pages and the designer share this object: never change it.
   */
  defaults?: Readonly<Partial<CompAttr>>
  /** Corrects attributes that depend on others. */
  complete?: (compAttr: CompAttr) => void
  definition: () => Promise<{ default: ComponentDefinition }>
}
