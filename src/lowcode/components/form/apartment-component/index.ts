import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

export default {
  type: 'form',
  compName: compNames.departments,
  mobile: () => import('./ApartmentField.vue'),
  desktop: () => import('./DesktopApartmentField.vue'),
  panel: () => import('../personnel-component/control/DirectoryPanel.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
