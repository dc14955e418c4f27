/*
 * Registers the selection of one record. Its views and panel also serve the multiple selection, so
 * changes to them affect both.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from '../chosenDefaults'

export default {
  type: 'form',
  compName: compNames.object,
  mobile: () => import('./ObjectField.vue'),
  desktop: () => import('./DesktopObjectField.vue'),
  panel: () => import('./control/ObjectPanel.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
