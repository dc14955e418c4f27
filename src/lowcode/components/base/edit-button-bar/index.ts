/*
 * Registers the button bar with a view for phones alone; the panel and definition load on demand.
 */
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

export default {
  type: 'base',
  compName: 'edit-button-bar',
  mobile: () => import('./EditButtonBar.vue'),
  panel: () => import('./control/ButtonBarPanel.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
