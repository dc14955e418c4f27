import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

export default {
  type: 'form',
  compName: compNames.date,
  mobile: () => import('./DateField.vue'),
  desktop: () => import('./DesktopDate.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
