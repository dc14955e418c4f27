import type { Component } from 'vue'
import type { NodeType } from '../records/nodes'

type Load = () => Promise<{ default: Component }>

/** A configured component, as its folder describes it. */
export interface ConfiguredComponent {
  type: NodeType
  /** The name that page configurations know it by. */
  compName: string
  /** What draws it on phones, and on the desktop. */
  mobile?: Load
  desktop?: Load
  /** Its panels in the designer. */
  mobilePanel?: Load
  desktopPanel?: Load
}
