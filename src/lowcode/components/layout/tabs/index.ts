import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

const load = () => import('./TabsContainer.vue')

export default {
  type: 'layout',
  compName: compNames.tabs,
  mobile: load,
  desktop: load,
  panel: () => import('./control/TabsPanel.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
