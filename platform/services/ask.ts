/*
 * Lets a member follow something by its businessId and later drop that follow by the id of the
 * follow record.
 */
import type { Platform } from '..'
import { askBarAPI } from '../../src/api/askBar'
import { errorCodes, refuse } from '../core/exchange'

/** Questions and answers: the topics that a member follows. */
export function ask({ post, remove, data }: Platform) {
  post(askBarAPI.follow, ({ member, form }) =>
    data.ask.follows.once(
      { memberId: member.id, businessId: form.businessId },
      { memberId: '', businessId: '' },
    ),
  )
  remove(`${askBarAPI.follow}/:id`, ({ member, params }) => {
    // The id comes from the path, so the owner is compared before the row goes.
    if (data.ask.follows.require(params.id).memberId !== member.id) refuse(errorCodes.noRights)
    data.ask.follows.remove(params.id!)
    return { result: 1 }
  })
}
