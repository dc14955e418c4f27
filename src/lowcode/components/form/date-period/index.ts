/*
 * Registers the date range field, whose view, panel and definition are imported when called. The
 * defaults are part of the registration.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

/** Available on desktop pages only. */
export default {
  type: 'form',
  compName: compNames.datePeriod,
  desktop: () => import('./DesktopPeriod.vue'),
  panel: () => import('../../../panel/fields/ConfigRender.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
