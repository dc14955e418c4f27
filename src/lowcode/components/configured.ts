import type { Component } from 'vue'
import type { CompAttr, NodeType } from '../records/nodes'
import type { ComponentDefinition } from './definition'

type Load = () => Promise<{ default: Component }>

/** The description of a component, exported by the `index.ts` of its folder. */
export interface ConfiguredComponent {
  type: NodeType
  /** The component's name in stored pages. */
  compName: string
  /** The views for phones and for the desktop. */
  mobile?: Load
  desktop?: Load
  /** False if the desktop has another component for this. Older desktop pages still use this one. */
  isOfferedOnDesktop?: boolean
  /** Fixed or floating: rendered without a box around it, so the component gets the attributes of the box itself. */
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
