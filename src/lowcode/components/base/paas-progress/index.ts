import type { ConfiguredComponent } from '../../configured'
import defaults from '../progress-component/defaults'

/** The name that desktop pages know the progress by. */
export default {
  type: 'base',
  compName: 'paas-progress',
  desktop: () => import('../progress-component/ProgressView.vue'),
  panel: () => import('../progress-component/control/ProgressPanel.vue'),
  defaults,
  definition: () => import('../progress-component/definition'),
} satisfies ConfiguredComponent
