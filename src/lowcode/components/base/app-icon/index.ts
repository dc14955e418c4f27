import type { ConfiguredComponent } from '../../configured'

const load = () => import('./AppIcon')

export default {
  type: 'base',
  compName: 'app-icon',
  mobile: load,
  desktop: load,
  isOfferedOnDesktop: false,
  panel: () => import('./control/IconPanel.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
