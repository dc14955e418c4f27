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
  /** Older panels had a box to tick, and kept the list of its ticks. */
  complete(compAttr) {
    const { openCropper } = compAttr
    if (Array.isArray(openCropper)) compAttr.openCropper = openCropper.length > 0
  },
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
