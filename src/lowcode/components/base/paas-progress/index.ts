import type { ConfiguredComponent } from '../../configured'

/** The name that desktop pages know the progress by. */
export default {
  type: 'base',
  compName: 'paas-progress',
  desktop: () => import('../progress-component/ProgressView.vue'),
  panel: () => import('../progress-component/control/ProgressPanel.vue'),
  definition: () => import('../progress-component/definition'),
} satisfies ConfiguredComponent
