/*
 * Registers the column layout. Mobile and desktop share one loader, and the component, panel and
 * definition are imported when their functions are called.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

const load = () => import('./ColumnLayout')

export default {
  type: 'layout',
  compName: compNames.columnLayout,
  mobile: load,
  desktop: load,
  panel: () => import('./control/ColumnPanel.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
