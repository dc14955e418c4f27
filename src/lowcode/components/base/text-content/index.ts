/*
 * Registers the text component under its name from `compNames`, with one view for phones and
 * desktop.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

const load = () => import('./TextContent')

export default {
  type: 'base',
  compName: compNames.text,
  mobile: load,
  desktop: load,
  panel: () => import('./control/TextPanel.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
