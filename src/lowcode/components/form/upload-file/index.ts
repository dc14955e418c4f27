import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

export default {
  type: 'form',
  compName: compNames.files,
  mobile: () => import('./FileField.vue'),
  desktop: () => import('./DesktopFileField.vue'),
  panel: () => import('../upload-file/control/UploadPanel.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
