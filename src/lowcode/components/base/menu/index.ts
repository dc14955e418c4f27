import type { ConfiguredComponent } from '../../configured'

const load = () => import('./MenuBar.vue')

export default {
  type: 'base',
  compName: 'menu',
  mobile: load,
  desktop: load,
  panel: () => import('./control/MenuPanel.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
