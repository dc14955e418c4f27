import { buildParams } from '../../values/mapping'
import type { EventManage } from '../EventManage'
import closePage, { waitingFor } from './closePage'

/** Hands the page's values to the one that opened it, and closes. */
export default function setReturn(manage: EventManage) {
  const { pageId, returnParams } = manage.page
  const values = buildParams(returnParams, manage.context())
  waitingFor(pageId)?.doReturnParamsMap?.[pageId]?.(values)
  closePage(manage)
}
