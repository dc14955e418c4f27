/*
 * Registers the tabs container. One lazily imported view serves mobile and desktop, panel and
 * definition load only when called, and nameShownPart completes the attributes.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'
import { nameShownPart } from '../shownPart'

const load = () => import('./TabsContainer.vue')

export default {
  type: 'layout',
  compName: compNames.tabs,
  mobile: load,
  desktop: load,
  panel: () => import('./control/TabsPanel.vue'),
  defaults,
  complete: nameShownPart,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
