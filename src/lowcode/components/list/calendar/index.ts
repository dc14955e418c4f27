/*
 * Registers the calendar as a list with one lazily imported view for mobile and desktop, without a
 * panel.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

const load = () => import('./CalendarList.vue')

export default {
  type: 'list',
  compName: compNames.calendar,
  mobile: load,
  desktop: load,
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
