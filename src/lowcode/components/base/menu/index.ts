/*
 * Registers the menu, with one view for phones and desktop; the shared `defaults` fill missing
 * attributes.
 */
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

const load = () => import('./MenuBar.vue')

export default {
  type: 'base',
  compName: 'menu',
  mobile: load,
  desktop: load,
  panel: () => import('./control/MenuPanel.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
