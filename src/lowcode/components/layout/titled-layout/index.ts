import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

const load = () => import('./TitledLayout.vue')

export default {
  type: 'layout',
  compName: compNames.titledLayout,
  mobile: load,
  desktop: load,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
