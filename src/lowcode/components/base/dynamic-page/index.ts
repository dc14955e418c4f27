/*
 * Registers the dynamic page, with one view for phones and desktop and no defaults.
 */
import type { ConfiguredComponent } from '../../configured'

const load = () => import('./DynamicPage.vue')

export default {
  type: 'base',
  compName: 'dynamic-page',
  mobile: load,
  desktop: load,
  panel: () => import('./control/DynamicPagePanel.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
