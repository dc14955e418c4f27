import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

const load = () => import('./AppIcon')

export default {
  type: 'base',
  compName: 'app-icon',
  mobile: load,
  desktop: load,
  isOfferedOnDesktop: false,
  panel: () => import('./control/IconPanel.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
