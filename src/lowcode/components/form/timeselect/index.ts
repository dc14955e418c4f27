import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

export default {
  type: 'form',
  compName: compNames.time,
  mobile: () => import('./TimeField.vue'),
  desktop: () => import('./DesktopTime.vue'),
  panel: () => import('../../../panel/fields/ConfigRender.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
