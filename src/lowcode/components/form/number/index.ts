/*
 * Registers the number field. On mobile it uses the same text input as the multi-line field;
 * views, panel and definition load on demand.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

export default {
  type: 'form',
  compName: compNames.number,
  mobile: () => import('../input/TextInput'),
  desktop: () => import('./DesktopNumber.vue'),
  panel: () => import('../../../panel/fields/ConfigRender.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
