import type { Page } from './records'
import type { AskTopic } from './askBar'
import { service, type Ours, type Path } from './service'

/** The knowledge community: articles, columns, circles and the sharers who write them. */
export const communityAPI = service({
  // Feeds and single articles.
  recommended: 'knowledge-operation/question/recommend' as Path<OperationArticle[]>,
  byIds: 'knowledge-operation/question/by-ids' as Path<OperationArticle[]>,
  followed: 'knowledge-operation/question/attention' as Path<OperationArticle[]>,
  subscribed: 'knowledge-operation/question/subscribed' as Path<OperationArticle[]>,
  hottest: 'knowledge-operation/question/hottest' as Path<OperationArticle[]>,
  ofSharer: 'knowledge-operation/question/of-sharer' as Path<OperationArticle[]>,
  ofColumn: 'knowledge-operation/question/of-column' as Path<OperationArticle[]>,
  ofTopic: 'knowledge-operation/question/of-topic' as Path<OperationArticle[]>,
  found: 'knowledge-operation/question/home/find-question/page' as Path<Page<OperationArticle>>,
  detail: 'knowledge-operation/question/detail/:id' as Path<OperationArticle>,
  browsed: 'knowledge-operation/question/browse-count' as Path<never, void>,
  publish: 'knowledge-operation/question' as Path<never, Ours<{ id: string }>>,

  // The outside recommendation engine.
  engineSwitch: 'knowledge-operation/recommend-engine/switch' as Path<{ result?: boolean }>,
  enginePicks: 'knowledge-operation/recommend-engine/personal' as Path<{ data?: { itemid: string }[] }>,

  // Drafts.
  draft: 'knowledge-operation/question/draft-info' as Path<ArticleDraft | null>,
  saveDraft: 'knowledge-operation/question/draft' as Path<never, void>,
  removeDraft: 'knowledge-operation/question/draft/remove/:id' as Path<never, void>,

  // Sharers.
  sharers: 'knowledge-operation/come-enjoy/recommend' as Path<
    Omit<Sharer, 'attentionNum' | 'contentNum' | 'columnNum'>[]
  >,
  sharerList: 'knowledge-operation/come-enjoy/recommend/list' as Path<Sharer[]>,
  randomSharer: 'knowledge-operation/come-enjoy/recommend/random' as Path<
    (Sharer & { desc?: string; attentionId?: string }) | null
  >,
  foundSharers: 'knowledge-operation/come-enjoy/home/find-come-enjoy/page' as Path<Page<Sharer>>,
  sharer: 'knowledge-operation/come-enjoy/detail/:id' as Path<SharerDetail>,
  followedSharers: 'knowledge-operation/come-enjoy/my-attention' as Path<Page<Sharer>>,
  followedCounts: 'knowledge-operation/come-enjoy/my-attention/counts' as Path<{
    shareCount?: number
    circleNum?: number
  }>,
  identity: 'knowledge-operation/come-enjoy/identity' as Path<{ hasIdentity: boolean }>,
  /** The identities under which the member writes, each with its columns. */
  ownIdentities: 'knowledge-operation/come-enjoy/own' as Path<WriterIdentity[]>,

  // Columns.
  hotColumns: 'knowledge-operation/special-column/hottest' as Path<SpecialColumn[]>,
  ownColumns: 'knowledge-operation/special-column/subscribed' as Path<SpecialColumn[]>,
  randomColumn: 'knowledge-operation/special-column/column-recommend/random' as Path<Omit<
    DescribedColumn,
    'coverPath' | 'comeEnjoyType' | 'subscriptionPrice' | 'read'
  > | null>,
  column: 'knowledge-operation/special-column/detail/:id' as Path<DescribedColumn>,
  subscribe: 'knowledge-operation/special-column/subscribe/:id' as Path<never, void>,

  // Circles.
  hotCircles: 'knowledge-operation/knowledge-circle/hotest' as Path<
    Omit<CircleRecord, 'desc' | 'attention' | 'read'>[]
  >,
  circles: 'knowledge-operation/knowledge-circle/square-pages' as Path<
    Page<Omit<CircleRecord, 'desc' | 'contentNum'>>
  >,
  moreCircles: 'knowledge-operation/knowledge-circle/more-pages' as Path<Page<CircleRecord>>,
  circle: 'knowledge-operation/knowledge-circle/circle-detail/:id' as Path<CircleRecord>,
  ofCircle: 'knowledge-operation/knowledge-circle/questions/:id' as Path<Page<OperationArticle>>,
  createCircle: 'knowledge-operation/knowledge-circle/employee' as Path<never, void>,
  followedCircles: 'knowledge-operation/knowledge-circle/my-attention' as Path<
    Page<Omit<CircleRecord, 'attention'>>
  >,
  randomCircle: 'knowledge-operation/knowledge-circle/recommend-one' as Path<Omit<
    CircleRecord,
    'desc' | 'read'
  > | null>,

  // What members do.
  act: 'knowledge-operation/action' as Path<never, void>,
  follow: 'knowledge-operation/attention' as Path<never, void>,
  accuse: 'knowledge-operation/accuse' as Path<never, void>,
  accuseState: 'knowledge-operation/accuse/status' as Path<{ status: number }>,
  rewards: 'knowledge-operation/reward/members' as Path<{ items: RewardGiver[] }>,
  reward: 'knowledge-operation/reward' as Path<never, void>,

  // Comments.
  comments: 'knowledge-operation/discuss/page' as Path<Page<ArticleComment>>,
  comment: 'knowledge-operation/discuss' as Path<never, void>,
  ownComment: 'knowledge-operation/discuss/:id' as Path<never, void>,
  commentReview: 'knowledge-operation/discuss/audit-status' as Path<{ status: number }>,
})

/** An article on the site's share pages; the id and "&type=14" follow. */
export const shareArticleUrl = '#/knowledge-operation-share?id='

/** 0 a text, 1 a video or sound, 2 a document. */
export type ArticleType = 0 | 1 | 2

/** How far a sharer has come: 0 sharer, 1 top sharer, 2 expert. */
export type EnjoyType = 0 | 1 | 2

/** A topic of an article; services name it in one of two ways. */
export interface ArticleTopic {
  id?: string
  topicId?: string
  name?: string
  topicName?: string
}

export interface OperationArticle extends Ours<{
  /** The circles that it went to; lists leave them out. */
  circles: CircleRecord[]
  createTime: number
}> {
  id: string
  type: ArticleType
  title: string
  introduction?: string
  /** HTML. Of a column that the reader has not subscribed to only `partContent` comes. */
  content?: string
  partContent?: string
  coverPath?: string
  attachmentId?: string
  attachmentPath?: string
  attachmentName?: string
  fileName?: string
  fileSize?: number
  /** The file as it was uploaded; its name says what kind it is. */
  sourcePath?: string
  partAttachmentId?: string
  partAttachmentPath?: string
  shareId: string
  shareName: string
  headPortrait?: string
  enjoyType?: EnjoyType
  topics?: AskTopic[]
  /** The reader follows the sharer. */
  isAttention?: boolean
  praise?: number
  isPraise?: 0 | 1
  isCollect?: 0 | 1
  readNum?: number
  discuss?: number
  discussId?: string
  /** The author, whom comments answer. */
  memberId?: string
  /** How many rewarded it. */
  reward?: number
  /** 0 while the reader may still do so. */
  isReward?: 0 | 1
  columnId?: string
  columnTitle?: string
  /** Of the column, times 100. */
  subscriptionPrice?: number
  /** 0: of a column that has to be subscribed to first. 1 and 2 open it, also as texts. */
  isSubscribed?: number | string
}

/** What every record says of a sharer. */
interface SharerFacts {
  name: string
  headPortraitPath?: string
  enjoyType?: EnjoyType
}

export interface Sharer extends SharerFacts, Ours<{ isAttention: boolean }> {
  id: string
  attentionNum?: number
  contentNum?: number
  columnNum?: number
}

/** What a sharer has reached so far. */
export type SharerTrend = Ours<{
  follows: number
  popularity: number
  collects: number
  praises: number
  subscriptions: number
}>

/** Whether the member follows them, only the list of those knows. */
export interface SharerDetail extends SharerFacts, Ours<{ desc: string; columns: SpecialColumn[] }> {
  lstRelationTopic?: AskTopic[]
  businessTrend?: SharerTrend
}

/** Whether the member subscribes to it, only the list of those knows. */
export interface SpecialColumn {
  id: string
  title: string
  coverPath?: string
  headPortraitPath?: string
  comeEnjoyName?: string
  comeEnjoyType?: EnjoyType
  /** Times 100; 0 is free. */
  subscriptionPrice?: number
  subscribeNum?: number
  contentNum?: number
  read?: number
}
export interface DescribedColumn extends SpecialColumn {
  introduce?: string
  comeEnjoyId?: string
}

/** A circle as the service has it. */
export interface CircleRecord {
  id: string
  name?: string
  coverPath?: string
  desc?: string
  contentNum?: number
  /** Spelt as the service has it. */
  popluarNum?: number
  /** The member follows it. */
  attention?: unknown
  read?: number
}

/** The same as the pages read it. */
export interface KnowledgeCircle {
  id: string
  name: string
  coverPath: string
  desc?: string
  contentNum?: number
  popularity: number
  view?: number
  isAttention?: boolean
}

/** What stands between the articles of a feed. */
export type FeedCard =
  | {
      renderType: 'sharer'
      id: string
      name: string
      avatar?: string
      desc?: string
      isAttention: 0 | 1
      enjoyType?: EnjoyType
      contentNum?: number
      attentionNum?: number
    }
  | {
      renderType: 'column'
      id: string
      title: string
      introduce?: string
      avatar?: string
      createrName?: string
      createrId?: string
      subscribeNum?: number
      contentNum?: number
    }
  | ({ renderType: 'community' } & KnowledgeCircle)
export type FeedEntry = (OperationArticle & { renderType?: undefined }) | FeedCard

/** What a follow, a praise or a report is about. */
export const followTypes = { article: 0, sharer: 2, topic: 3, circle: 4 } as const
export const actionTypes = { praise: 0, notInterested: 1 } as const
export const actedOn = { article: 0, comment: 1 } as const

export interface ArticleComment {
  id: string
  memberId: string
  memberName: string
  headPortrait?: string
  toMemberName?: string
  /** HTML: words with emoji pictures between them. */
  content: string
  createTime: number
  praise?: number
  isPraise?: boolean
  isSelf?: boolean
  replies?: ArticleComment[]
}

/** Whether the community is open, and shows its circles. */
export interface CommunitySwitches {
  knowledgeOpenStatus?: number | string
  knowledgeCircleShowSwitch?: number | string
}

/** A text article that is still being written. */
export interface DraftForm {
  title: string
  type: ArticleType
  content: string
  columnId: string
  introduction: string
  /** 1: only for those who subscribe to the column. */
  free: 0 | 1
  shareId: string
  contentText: string
  topics: string
  knowledgeIds: string
}
export interface ArticleDraft {
  id: string
  title?: string
  introduction?: string
  content?: string
  topics?: AskTopic[]
  knowledgeCircleVOS?: { id: string; name: string }[]
  columnId?: string
  columnTitle?: string
  isFree?: 0 | 1
}

/** What publishing sends beyond a draft. */
export interface ArticleForm extends DraftForm {
  /** An article that stands already and is changed. */
  id?: string
  coverId?: string
  coverPath?: string
  attachmentId?: string
  attachmentPath?: string
  fileSize?: number
}

/** A name under which the member writes. */
export interface WriterIdentity extends Sharer {
  columns: { id: string; title: string; subscriptionPrice?: number }[]
}

export interface RewardGiver {
  id: string
  headPortraitPath?: string
}
