import { knownValues } from '../../page/handedParams'
import { meets, placesOfReferences } from '../../page/places'
import { sourcesOf } from '../../values/written'
import type { EventManage } from '../EventManage'
import closePage, { waitingFor } from './closePage'

/** Returns the page's values to the page that opened it, then closes. */
export default function setReturn(manage: EventManage) {
  const { opener, pageId, returnParams } = manage.page
  const take = opener?.take ?? waitingFor(pageId)?.doReturnParamsMap?.[pageId]
  const { by, run } = manage.doer
  const returned = placesOfReferences(manage.page, sourcesOf(returnParams))
  const isSaved = run.sent?.some(place => returned.some(other => meets(other, place)))
  take?.(knownValues(returnParams, manage.context()), by === 'member', isSaved)
  closePage(manage)
}
