import { ownAt } from '../../page/claims'
import { knownValues } from '../../page/handedParams'
import { placesOfReferences } from '../../page/places'
import { sourcesOf } from '../../values/written'
import type { EventManage } from '../EventManage'
import closePage, { waitingFor } from './closePage'

/** Returns the page's values to the page that opened it, then closes. */
export default function setReturn(manage: EventManage) {
  const { page } = manage
  const { opener, pageId, returnParams } = page
  const take = opener?.take ?? waitingFor(pageId)?.doReturnParamsMap?.[pageId]
  const { by, run } = manage.doer
  // What a response has brought was only chosen.
  const isChosen = placesOfReferences(page, sourcesOf(returnParams)).some(place =>
    ownAt(page, place).some(({ answer }) => answer),
  )
  take?.(knownValues(returnParams, manage.context()), by === 'member', Boolean(run.sent) && !isChosen)
  closePage(manage)
}
