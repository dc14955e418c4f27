import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

export default {
  type: 'layout',
  compName: compNames.steps,
  mobile: () => import('./StepsContainer.vue'),
  desktop: () => import('./DesktopSteps.vue'),
  panel: () => import('./control/StepsPanel.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
