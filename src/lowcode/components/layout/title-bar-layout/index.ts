import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

const load = () => import('./TitleBarLayout.vue')

export default {
  type: 'layout',
  compName: compNames.titleBar,
  mobile: load,
  desktop: load,
  panel: () => import('./control/TitleBarPanel.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
