/*
 * Registers the rich text field with its own views and, unlike the simpler fields, a settings
 * panel of its own, loaded on demand.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

export default {
  type: 'form',
  compName: compNames.richText,
  mobile: () => import('./RichTextField.vue'),
  desktop: () => import('./DesktopRichTextField.vue'),
  panel: () => import('./control/RichTextPanel.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
