/*
 * Registers the floating container. It borrows the defaults of the positioned container but has
 * its own component and sets leavesItsPlace.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from '../position-container/defaults'

const load = () => import('./FloatingBox.vue')

export default {
  type: 'layout',
  compName: compNames.floating,
  mobile: load,
  desktop: load,
  leavesItsPlace: true,
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
