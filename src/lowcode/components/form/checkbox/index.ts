import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

export default {
  type: 'form',
  compName: compNames.checkbox,
  mobile: () => import('../radio/ChoiceField.vue'),
  desktop: () => import('../radio/DesktopChoice.vue'),
  panel: () => import('../../../panel/fields/ConfigRender.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
