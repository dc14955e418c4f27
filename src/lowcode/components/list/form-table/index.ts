import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

export default {
  type: 'list',
  compName: compNames.formTable,
  desktop: () => import('./FormTable.vue'),
  panel: () => import('./control/FormTablePanel.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
