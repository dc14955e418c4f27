/*
 * Registers the title bar layout. Mobile and desktop share one import function, and panel and
 * definition are imported only when called.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

const load = () => import('./TitleBarLayout.vue')

export default {
  type: 'layout',
  compName: compNames.titleBar,
  mobile: load,
  desktop: load,
  panel: () => import('./control/TitleBarPanel.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
