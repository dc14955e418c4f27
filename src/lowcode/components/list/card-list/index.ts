import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

export default {
  type: 'list',
  compName: compNames.cardList,
  mobile: () => import('./AppCardList.vue'),
  desktop: () => import('./AppCardList.vue'),
  panel: () => import('./control/CardListPanel.vue'),
  defaults,
  // Older pages lack this switch. It is on if an interface is bound.
  complete: compAttr => void (compAttr.openInterfaceBind ??= Boolean(compAttr.interfaceInfo?.reqUri)),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
