import { service } from './service'

/** What the member wants to see in the recommendation feed. The gateway knows these paths with two slashes. */
export const columnTag = service({
  column: '/system/member-column',
  topic: '/human/member/topic',
  saveTopic: '/human/member/insert-topic',
  topicType: '/system/topic-type/front',
  topicChild: '/system/topic/select',
})

/** What the recommendation service picks for a member. */
export const feedAPI = service({
  feed: 'bigdata/recommend/feed',
  following: 'bigdata/recommend/following',
  dislike: 'bigdata/recommend/dislike',
})

/** An item of the feed. Beside these fields it has those of its kind. */
export interface FeedItem {
  id: string
  itemid: string
  /** "1" to "11" as in `feedItems`; any other is goods of the points mall. */
  cateid: string
  requestId?: string
  /** 1: pinned above the others. */
  stick?: number
  status?: number
  /** 2: only to be studied at a computer. */
  publishClient?: number | string
  clientType?: string
  type?: number
  businessType?: number | string
  resourceId?: string
  resourceType?: number | string
  coverPath?: string
  publishTime?: number
  [field: string]: unknown
}

/** A tab of the feed. */
export interface FeedColumn {
  type: number
  name: string
  /** It cannot be removed. */
  fixed?: boolean
}

export interface FeedTopic {
  id: string
  name: string
  typeId: string
  usedCount?: number
}
