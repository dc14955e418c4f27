import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

export default {
  type: 'form',
  compName: compNames.number,
  mobile: () => import('../input/TextInput'),
  desktop: () => import('./DesktopNumber.vue'),
  panel: () => import('../../../panel/fields/ConfigRender.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
