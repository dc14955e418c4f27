import type { ConfiguredComponent } from '../../configured'

export default {
  type: 'base',
  compName: 'paas-icon',
  desktop: () => import('./PaasIcon'),
  definition: () => import('../app-icon/definition'),
} satisfies ConfiguredComponent
