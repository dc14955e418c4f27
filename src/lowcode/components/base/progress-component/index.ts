/*
 * Registers the progress bar. Its desktop view remains for stored pages, although
 * `isOfferedOnDesktop` keeps it out of the desktop's offer.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

const load = () => import('./ProgressView.vue')

export default {
  type: 'base',
  compName: compNames.progress,
  mobile: load,
  desktop: load,
  isOfferedOnDesktop: false,
  panel: () => import('./control/ProgressPanel.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
