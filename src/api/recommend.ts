import type { TopicType } from './askBar'
import type { Page } from './records'
import { service, type Path } from './service'

/** What the member wants to see in the recommendation feed. The gateway knows these paths with two slashes. */
export const columnTag = service({
  column: '/system/member-column' as Path<{ data: string }, void>,
  topic: '/human/member/topic' as Path<{ id: string; name: string; typeId?: string; usedCount?: number }[]>,
  saveTopic: '/human/member/insert-topic' as Path<never, void>,
  topicType: '/system/topic-type/front' as Path<TopicType[]>,
  topicChild: '/system/topic/select' as Path<
    { id: string; name: string; typeId?: string; usedCount?: number }[]
  >,
})

/** What the recommendation service picks for a member. */
export const feedAPI = service({
  feed: 'bigdata/recommend/feed' as Path<Page<FeedItem>>,
  following: 'bigdata/recommend/following' as Path<Page<FeedItem>>,
  dislike: 'bigdata/recommend/dislike' as Path<never, void>,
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
