import type { ConfiguredComponent } from '../../configured'
import defaults from '../progress-component/defaults'

/** The progress bar under the name that desktop pages use. */
export default {
  type: 'base',
  compName: 'paas-progress',
  desktop: () => import('../progress-component/ProgressView.vue'),
  panel: () => import('../progress-component/control/ProgressPanel.vue'),
  defaults,
  definition: () => import('../progress-component/definition'),
} satisfies ConfiguredComponent
