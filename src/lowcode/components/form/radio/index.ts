/*
 * Registers the single choice with its own mobile and desktop views and the generic settings
 * panel, all loaded on demand.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

export default {
  type: 'form',
  compName: compNames.radio,
  mobile: () => import('./ChoiceField.vue'),
  desktop: () => import('./DesktopChoice.vue'),
  panel: () => import('../../../panel/fields/ConfigRender.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
