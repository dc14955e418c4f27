import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

const load = () => import('./CalendarList.vue')

export default {
  type: 'list',
  compName: compNames.calendar,
  mobile: load,
  desktop: load,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
