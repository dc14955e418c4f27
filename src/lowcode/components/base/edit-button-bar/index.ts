import type { ConfiguredComponent } from '../../configured'

export default {
  type: 'base',
  compName: 'edit-button-bar',
  mobile: () => import('./EditButtonBar.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
