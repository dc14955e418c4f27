/*
 * Registers the titled layout with the same view for mobile and desktop; view, panel and
 * definition are separate imports made on demand.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

const load = () => import('./TitledLayout.vue')

export default {
  type: 'layout',
  compName: compNames.titledLayout,
  mobile: load,
  desktop: load,
  panel: () => import('./control/TitledPanel.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
