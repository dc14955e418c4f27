import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'

export default {
  type: 'list',
  compName: compNames.cardList,
  mobile: () => import('./AppCardList.vue'),
  desktop: () => import('./AppCardList.vue'),
  panel: () => import('./control/CardListPanel.vue'),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
