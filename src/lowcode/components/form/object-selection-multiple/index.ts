import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

/** The same field for several records. */
export default {
  type: 'form',
  compName: compNames.objects,
  mobile: () => import('../object-selection-single/ObjectField.vue'),
  desktop: () => import('../object-selection-single/DesktopObjectField.vue'),
  panel: () => import('../object-selection-single/control/ObjectPanel.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
