import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import { bringOutLimits } from '../ownLimits'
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
    bringOutLimits(compAttr, ({ count, extensions, size }) => ({
      fileNum: count,
      ext: extensions?.map(extension => extension.toLowerCase()),
      fileSize: size,
    }))
  },
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
