/*
 * Registers the positioned container with one loader for both platforms. It stays without a panel
 * entry and without leavesItsPlace.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

const load = () => import('./PositionedBox')

export default {
  type: 'layout',
  compName: compNames.positioned,
  mobile: load,
  desktop: load,
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
