import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

export default {
  type: 'form',
  compName: compNames.pictures,
  mobile: () => import('./PictureField.vue'),
  desktop: () => import('./DesktopPictureField.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
