import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

export default {
  type: 'form',
  compName: compNames.switch,
  mobile: () => import('./SwitchField.vue'),
  desktop: () => import('./DesktopSwitch.vue'),
  panel: () => import('../../../panel/fields/ConfigRender.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
