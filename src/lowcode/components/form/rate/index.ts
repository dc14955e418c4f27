/*
 * Registers the rating field with its own views and the generic settings panel; only the defaults
 * are loaded at once.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

export default {
  type: 'form',
  compName: compNames.rate,
  mobile: () => import('./RateField.vue'),
  desktop: () => import('./DesktopRate.vue'),
  panel: () => import('../../../panel/fields/ConfigRender.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
