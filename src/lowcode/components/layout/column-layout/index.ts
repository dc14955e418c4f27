import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

const load = () => import('./ColumnLayout')

export default {
  type: 'layout',
  compName: compNames.columnLayout,
  mobile: load,
  desktop: load,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
