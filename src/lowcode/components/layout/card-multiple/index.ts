/*
 * Registers the multi-card container with one tabs view for both mobile and desktop. The defaults
 * are imported directly, while view, panel and definition load only when their functions are
 * called.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from '../tabs/defaults'
import { nameShownPart } from '../shownPart'

/** Same as tabs, but without swiping. */
const load = () => import('../tabs/TabsContainer.vue')

export default {
  type: 'layout',
  compName: compNames.multiCards,
  mobile: load,
  desktop: load,
  panel: () => import('../tabs/control/TabsPanel.vue'),
  defaults,
  complete: nameShownPart,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
