import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

const load = () => import('./ProgressView.vue')

export default {
  type: 'base',
  compName: compNames.progress,
  mobile: load,
  desktop: load,
  isOfferedOnDesktop: false,
  panel: () => import('./control/ProgressPanel.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
