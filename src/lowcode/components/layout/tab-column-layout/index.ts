import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from '../column-layout/defaults'

/** The column layout of tabs: it hands its tab's key on. */
const load = () => import('../column-layout/ColumnLayout')

export default {
  type: 'layout',
  compName: compNames.tabColumnLayout,
  mobile: load,
  desktop: load,
  panel: () => import('../column-layout/control/ColumnPanel.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
