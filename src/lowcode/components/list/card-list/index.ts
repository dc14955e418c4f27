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
  // Without an interface of its own a list shows what is around it.
  complete: compAttr => void (compAttr.openInterfaceBind ??= Boolean(compAttr.interfaceInfo?.reqUri)),
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
