/*
 * Registers the date field, with one view for phones and one for desktops, each imported when its
 * function is called.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

export default {
  type: 'form',
  compName: compNames.date,
  mobile: () => import('./DateField.vue'),
  desktop: () => import('./DesktopDate.vue'),
  panel: () => import('../../../panel/fields/ConfigRender.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
