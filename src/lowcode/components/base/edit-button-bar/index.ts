import type { ConfiguredComponent } from '../../configured'

export default {
  type: 'base',
  compName: 'edit-button-bar',
  mobile: () => import('./EditButtonBar.vue'),
  panel: () => import('./control/ButtonBarPanel.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
