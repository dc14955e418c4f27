/*
 * Registers the canvas with a separate view for mobile and desktop, and without defaults or a
 * panel.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

export default {
  type: 'layout',
  compName: compNames.canvas,
  mobile: () => import('./StackedBlocks.vue'),
  desktop: () => import('./PlacedBlocks.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
