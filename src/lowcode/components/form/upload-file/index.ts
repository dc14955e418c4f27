/*
 * Registers the file field. Its views, settings panel and definition are loaded on demand, while
 * the defaults come with the registration.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import { bringOutLimits } from '../ownLimits'
import { classesOf } from './fileClasses'
import defaults from './defaults'

export default {
  type: 'form',
  compName: compNames.files,
  mobile: () => import('./FileField.vue'),
  desktop: () => import('./DesktopFileField.vue'),
  panel: () => import('../upload-file/control/UploadPanel.vue'),
  defaults,
  // Without configured extensions `fileFormat` is passed as undefined, not as an empty record.
  complete: compAttr =>
    bringOutLimits(compAttr, ({ count, extensions, size }) => ({
      fileNum: count,
      fileFormat: extensions && classesOf(extensions, size),
    })),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
