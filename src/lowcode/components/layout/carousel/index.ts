/*
 * Registers the carousel with one loader for mobile and desktop. Its component, panel and
 * definition are dynamic imports, while the defaults are imported statically.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

const load = () => import('./AppCarousel.vue')

export default {
  type: 'layout',
  compName: compNames.carousel,
  mobile: load,
  desktop: load,
  panel: () => import('./control/CarouselPanel.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
