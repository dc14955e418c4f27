/*
 * Registers the column layout under a second name. Component, panel and defaults come from
 * column-layout, so changes there apply here too, and only the definition differs.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from '../column-layout/defaults'

/** The column layout for the content of a tab. */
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
