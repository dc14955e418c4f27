/*
 * Registers the picture field with views loaded on demand, and converts settings stored in older
 * forms.
 */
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
  /** Migration: older pages store `openCropper` as a list of ticked checkboxes. */
  complete(compAttr) {
    const { openCropper } = compAttr
    // An empty list becomes false and a list with one entry true. A boolean is left as it is.
    if (Array.isArray(openCropper)) compAttr.openCropper = openCropper.length > 0
    // The formats are in lower case, like those in `pictureFormats`, and one size applies to all
    // of them.
    bringOutLimits(compAttr, ({ count, extensions, size }) => ({
      fileNum: count,
      ext: extensions?.map(extension => extension.toLowerCase()),
      fileSize: size,
    }))
  },
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
