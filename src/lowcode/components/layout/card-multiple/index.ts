import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from '../tabs/defaults'
import { nameShownPart } from '../shownPart'

/** The same as the tabs, but no swipe turns it. */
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
