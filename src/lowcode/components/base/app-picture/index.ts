import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

const load = () => import('./AppPicture.vue')

export default {
  type: 'base',
  compName: compNames.picture,
  mobile: load,
  desktop: load,
  panel: () => import('./control/PicturePanel.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
