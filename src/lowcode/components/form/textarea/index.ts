/*
 * Registers the multi-line text field with the views of the plain text input. Changes to those
 * views therefore show here, and on mobile in the number field too.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

/** A text field with several lines. */
export default {
  type: 'form',
  compName: compNames.textArea,
  mobile: () => import('../input/TextInput'),
  desktop: () => import('../input/DesktopTextInput.vue'),
  panel: () => import('../../../panel/fields/ConfigRender.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
