import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

const load = () => import('./ColumnLayout')

export default {
  type: 'layout',
  compName: compNames.columnLayout,
  mobile: load,
  desktop: load,
  panel: () => import('./control/ColumnPanel.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
