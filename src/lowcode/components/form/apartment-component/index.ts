/*
 * Registers the department field. Its views, panel and definition are imported when their
 * functions are called, while the defaults come with the registration.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

export default {
  type: 'form',
  compName: compNames.departments,
  mobile: () => import('../DirectoryField.vue'),
  desktop: () => import('../DesktopDirectoryField.vue'),
  panel: () => import('../personnel-component/control/DirectoryPanel.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
