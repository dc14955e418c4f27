import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

const load = () => import('./StageContainer.vue')

export default {
  type: 'layout',
  compName: compNames.stage,
  mobile: load,
  desktop: load,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
