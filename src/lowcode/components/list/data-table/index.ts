/*
 * Ties the table to its component name; the views and the definition load on demand, the defaults
 * at once.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

export default {
  type: 'list',
  compName: compNames.dataTable,
  desktop: () => import('./DataTable.vue'),
  panel: () => import('./control/DataTablePanel.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
