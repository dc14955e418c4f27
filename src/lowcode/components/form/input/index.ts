/*
 * Registers the text input. The phone's view is a plain render function and the desktop's a
 * template; both are imported when called.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

export default {
  type: 'form',
  compName: compNames.textInput,
  mobile: () => import('./TextInput'),
  desktop: () => import('./DesktopTextInput.vue'),
  panel: () => import('../../../panel/fields/ConfigRender.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
