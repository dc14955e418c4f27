import { knownValues } from '../../page/handedParams'
import type { EventManage } from '../EventManage'
import closePage, { waitingFor } from './closePage'

/** Hands the page's values to the one that opened it, and closes. */
export default function setReturn(manage: EventManage) {
  const { opener, pageId, returnParams } = manage.page
  const take = opener?.take ?? waitingFor(pageId)?.doReturnParamsMap?.[pageId]
  take?.(knownValues(returnParams, manage.context()), manage.doer.by === 'member')
  closePage(manage)
}
