import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

export default {
  type: 'form',
  compName: compNames.departments,
  mobile: () => import('./ApartmentField.vue'),
  desktop: () => import('./DesktopApartmentField.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
