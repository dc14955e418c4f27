/*
 * Registers the switch. It needs no defaults beyond the common ones, so those are used directly;
 * views, panel and definition load on demand.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from '../fieldDefaults'

export default {
  type: 'form',
  compName: compNames.switch,
  mobile: () => import('./SwitchField.vue'),
  desktop: () => import('./DesktopSwitch.vue'),
  panel: () => import('../../../panel/fields/ConfigRender.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
