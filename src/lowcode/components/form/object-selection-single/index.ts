import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

export default {
  type: 'form',
  compName: compNames.object,
  mobile: () => import('./ObjectField.vue'),
  desktop: () => import('./DesktopObjectField.vue'),
  panel: () => import('./control/ObjectPanel.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
