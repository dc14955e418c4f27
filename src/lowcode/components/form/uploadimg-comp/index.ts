import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

export default {
  type: 'form',
  compName: compNames.pictures,
  mobile: () => import('./PictureField.vue'),
  desktop: () => import('./DesktopPictureField.vue'),
  panel: () => import('../upload-file/control/UploadPanel.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
