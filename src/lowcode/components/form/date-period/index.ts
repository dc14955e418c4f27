import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

/** Desktop pages alone have it. */
export default {
  type: 'form',
  compName: compNames.datePeriod,
  desktop: () => import('./DesktopPeriod.vue'),
  panel: () => import('../../../panel/fields/ConfigRender.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
