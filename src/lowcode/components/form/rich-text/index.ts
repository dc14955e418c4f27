import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

export default {
  type: 'form',
  compName: compNames.richText,
  mobile: () => import('./RichTextField.vue'),
  desktop: () => import('./DesktopRichTextField.vue'),
  panel: () => import('./control/RichTextPanel.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
