import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

/** The column layout of tabs: it hands its tab's key on. */
const load = () => import('../column-layout/ColumnLayout')

export default {
  type: 'layout',
  compName: compNames.tabColumnLayout,
  mobile: load,
  desktop: load,
  panel: () => import('../column-layout/control/ColumnPanel.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
