import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

const load = () => import('./AppPicture.vue')

export default {
  type: 'base',
  compName: compNames.picture,
  mobile: load,
  desktop: load,
  panel: () => import('./control/PicturePanel.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
