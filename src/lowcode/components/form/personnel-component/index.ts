/*
 * Registers the field for choosing people. It has its own mobile and desktop views and a directory
 * panel, each loaded when first needed.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

export default {
  type: 'form',
  compName: compNames.people,
  mobile: () => import('./PersonnelField.vue'),
  desktop: () => import('./DesktopPersonnelField.vue'),
  panel: () => import('./control/DirectoryPanel.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
