/*
 * Registers the selection of several records with the views and panel of the single one.
 * `useObjectField` tells the two apart by `compName`, so both names must stay distinct.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

/** The same field for several records. */
export default {
  type: 'form',
  compName: compNames.objects,
  mobile: () => import('../object-selection-single/ObjectField.vue'),
  desktop: () => import('../object-selection-single/DesktopObjectField.vue'),
  panel: () => import('../object-selection-single/control/ObjectPanel.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
