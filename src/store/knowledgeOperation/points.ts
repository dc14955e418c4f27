/*
 * Builds one sender per kind of event by fixing `action_type` first, so that callers pass little
 * more than an item's id. The root view is read when an event is sent, not when this module is
 * imported.
 */
import { rootVm } from '@/commons/rootView'

/** Events for the recommendation service, sent in the background. */
const point = (action_type: string) => (itemid?: string) =>
  rootVm.basePointNetRequest({
    action_type,
    itemid,
    business_type: 'knowledge-operation',
    scene_type: 'knowledge-operation',
  })

export const viewBuryPoint = point('view')
export const rewardApiBuryPoint = point('gift')
export const attentionAndCollectApiBuryPoint = point('follow')
const liked = point('like')
const unliked = point('unlike')
export const praiseAndUninterestedApiBuryPoint = (itemid: string, isPraise: boolean) =>
  isPraise ? liked(itemid) : unliked(itemid)
