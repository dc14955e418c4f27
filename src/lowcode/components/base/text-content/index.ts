import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

const load = () => import('./TextContent')

export default {
  type: 'base',
  compName: compNames.text,
  mobile: load,
  desktop: load,
  panel: () => import('./control/TextPanel.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
