import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

export default {
  type: 'form',
  compName: compNames.files,
  mobile: () => import('./FileField.vue'),
  desktop: () => import('./DesktopFileField.vue'),
  panel: () => import('../upload-file/control/UploadPanel.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
