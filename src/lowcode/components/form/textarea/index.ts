import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

/** The text field again, with more lines. */
export default {
  type: 'form',
  compName: compNames.textArea,
  mobile: () => import('../input/TextInput'),
  desktop: () => import('../input/DesktopTextInput.vue'),
  panel: () => import('../../../panel/fields/ConfigRender.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
