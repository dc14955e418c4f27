import type { Page } from './records'
import { service, type Ours, type Path } from './service'

/** What the member wants to see in the recommendation feed. The gateway knows these paths with two slashes. */
export const columnTag = service({
  column: '/system/member-column' as Path<{ data?: string }, void>,
  /** Those that the member has picked. They do not say their type. */
  topic: '/human/member/topic' as Path<PickedTopic[]>,
  saveTopic: '/human/member/insert-topic' as Path<never, void>,
  topicChild: '/system/topic/select' as Path<FeedTopic[]>,
})

/** What the recommendation service picks for a member. */
export const feedAPI = service({
  feed: 'bigdata/recommend/feed' as Path<Page<FeedItem>>,
  following: 'bigdata/recommend/following' as Path<Page<FeedItem>>,
  dislike: 'bigdata/recommend/dislike' as Path<never, void>,
})

/** What the kinds of items are called, say of themselves, count, and end with: see `categories`. */
export interface FeedTexts {
  name?: string
  subject?: string
  className?: string
  title?: string
  description?: string
  genseeDesc?: string
  content?: string
  subText?: string
  questionaryDetail?: string
  trainContentText?: string
  contentTxt?: string
  contentText?: string
}
export interface FeedNumbers {
  visits?: number
  viewNumber?: number
  browseCount?: number
  joinPersonTime?: number
  browseNum?: number
  readNum?: number
  startTime?: number
  registEnd?: number
  applicantEndTime?: number
  endTime?: number
  registerEndTime?: number
}

export interface FeedItem extends FeedTexts, FeedNumbers, Ours<{ coverPath: string; publishTime: number }> {
  id: string
  /** What it stands for. Packages and articles are known by their `id`. */
  itemid?: string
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
}

/** A tab of the feed. */
export interface FeedColumn {
  type: number
  name: string
  /** It cannot be removed. */
  fixed?: boolean
}

export interface PickedTopic {
  id: string
  name: string
  usedCount?: number
}
export interface FeedTopic extends PickedTopic {
  typeId?: string
}
