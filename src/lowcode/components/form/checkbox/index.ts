/*
 * Registers the checkbox field. It has no views of its own here: both come from the radio folder
 * and are imported when called.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

export default {
  type: 'form',
  compName: compNames.checkbox,
  mobile: () => import('../radio/ChoiceField.vue'),
  desktop: () => import('../radio/DesktopChoice.vue'),
  panel: () => import('../../../panel/fields/ConfigRender.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
