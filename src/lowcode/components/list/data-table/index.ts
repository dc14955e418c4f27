import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

export default {
  type: 'list',
  compName: compNames.dataTable,
  desktop: () => import('./DataTable.vue'),
  panel: () => import('./control/DataTablePanel.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
