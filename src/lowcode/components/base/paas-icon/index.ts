import type { ConfiguredComponent } from '../../configured'

export default {
  type: 'base',
  compName: 'paas-icon',
  desktop: () => import('./PaasIcon'),
  panel: () => import('../app-icon/control/IconPanel.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
