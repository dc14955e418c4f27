import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

const load = () => import('./AppCarousel.vue')

export default {
  type: 'layout',
  compName: compNames.carousel,
  mobile: load,
  desktop: load,
  panel: () => import('./control/CarouselPanel.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
