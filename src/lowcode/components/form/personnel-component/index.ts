import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

export default {
  type: 'form',
  compName: compNames.people,
  mobile: () => import('./PersonnelField.vue'),
  desktop: () => import('./DesktopPersonnelField.vue'),
  panel: () => import('./control/DirectoryPanel.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
