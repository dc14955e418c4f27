/*
 * Registers the form table. The view, the settings panel and the definition are loaded on demand
 * through dynamic imports, while the defaults are included right away.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

export default {
  type: 'list',
  compName: compNames.formTable,
  desktop: () => import('./FormTable.vue'),
  panel: () => import('./control/FormTablePanel.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
