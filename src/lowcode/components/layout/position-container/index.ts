import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

const load = () => import('./PositionedBox')

export default {
  type: 'layout',
  compName: compNames.positioned,
  mobile: load,
  desktop: load,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
