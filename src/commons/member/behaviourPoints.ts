import { systemAPI } from '@/api/system'
import { postForm } from '../http/client'
import { localUserField } from './loginRecord'

export type PointBusiness = keyof typeof allowedActions

/** An event for the recommendation service: what a member did with an item. */
export interface BehaviourPoint {
  action_type: string
  business_type: PointBusiness | string
  itemid?: string
  /** Set when the item came from the recommendation feed; `scene_type` then names the scene of that feed. */
  rec_requestid?: string
  scene_type?: string | number
  keyword?: string
  /** For a course play: JSON text with `play_time` and `play_integrity`. */
  action_detail?: string
}

const article = ['view', 'like', 'unlike', 'share', 'gift', 'follow', 'unfollow', 'search_click']
const material = ['view', 'collect', 'share', 'score', 'comment', 'search_click']

/** The order is part of the contract: an entry's index is its scene code. */
const allowedActions = {
  course: [...material, 'play', 'back', 'finish', 'learning', 'rec_click', 'dislike'],
  subject: [...material, 'learning'],
  live: material,
  knowledge: [...material, 'download'],
  race: ['view', 'search_click', 'comment'],
  exam: ['search_click', 'view'],
  survey: ['search_click', 'share', 'view'],
  train: ['view', 'search_click', 'comment'],
  community: article,
  all: ['search'],
  'knowledge-operation': article,
} as const
const businessTypes = Object.keys(allowedActions)

let deviceSystem: string | undefined

/** Sets the member of the events. Before that, none is sent. */
export function initInfo() {
  deviceSystem = localUserField('userid') ? (localUserField('system') ?? '') : undefined
}

/** Errors are only logged: the page does not depend on these events. */
export async function baseNetRequest(point: BehaviourPoint) {
  const { action_type = '', business_type, action_detail = '', rec_requestid = '' } = point
  const allowed: readonly string[] = allowedActions[business_type as PointBusiness] ?? []
  if (deviceSystem === undefined || !allowed.includes(action_type)) return
  try {
    const { play_time, play_integrity } =
      business_type === 'course' && action_type === 'play'
        ? JSON.parse(action_detail)
        : ({} as Record<string, unknown>)
    await postForm(systemAPI.inspectPoint, {
      itemId: point.itemid ?? '',
      actionType: action_type,
      recRequestId: rec_requestid,
      keyword: point.keyword ?? '',
      actionDetail: action_detail,
      sceneType: rec_requestid ? point.scene_type : businessTypes.indexOf(business_type),
      imei: deviceSystem,
      play_time,
      play_integrity,
    })
  } catch (error) {
    console.log('point error', error)
  }
}
