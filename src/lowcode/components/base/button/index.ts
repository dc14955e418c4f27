import type { ConfiguredComponent } from '../../configured'

export default {
  type: 'base',
  compName: 'button',
  mobile: () => import('./AppButton'),
  desktop: () => import('./PaasButton.vue'),
  panel: () => import('./control/ButtonPanel.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
