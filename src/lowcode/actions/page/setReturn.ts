import { knownValues } from '../../page/handedParams'
import type { EventManage } from '../EventManage'
import closePage, { waitingFor } from './closePage'

/** Returns the page's values to the page that opened it, then closes. */
export default function setReturn(manage: EventManage) {
  const { opener, pageId, returnParams } = manage.page
  const take = opener?.take ?? waitingFor(pageId)?.doReturnParamsMap?.[pageId]
  const { by, run } = manage.doer
  take?.(knownValues(returnParams, manage.context()), by === 'member', Boolean(run.sent))
  closePage(manage)
}
