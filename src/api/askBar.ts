import type { Page } from './records'
import { service, type Ours, type Path } from './service'

/** The Q&A community. Paths of single records take "/" and an id behind them. */
export const askBarAPI = service({
  // Feeds and single posts.
  allDynamicUrl: 'ask-bar/dynamic/all' as Path<Page<FeedEntry>>,
  relateToMeUrl: 'ask-bar/dynamic/related' as Path<Page<FeedEntry>>,
  activeAllQuestion: 'ask-bar/question/open' as Path<Page<FeedEntry>>,
  articlShareUrl: 'ask-bar/question/articles-and-shares' as Path<Page<FeedEntry>>,
  questionDetailsUrl: 'ask-bar/question/front/:id' as Path<AskQuestion>,
  questionReplyUrl: 'ask-bar/discuss/of-question' as Path<Page<AskDiscuss>>,
  discussDatasUrl: 'ask-bar/discuss/replies' as Path<Page<AskDiscuss>>,
  getReplyDatasUrl: 'ask-bar/discuss/front/:id' as Path<AskDiscuss>,
  articleDetailUrl: 'ask-bar/question/opened' as Path<never, AskQuestion>,
  shareCount: 'ask-bar/question/front/share-count' as Path<never, void>,

  // Topics.
  topicSquareTypeUrl: 'ask-bar/topic-type/front' as Path<TopicType[] | Page<TopicType>>,
  topicSquareListUrl: 'ask-bar/topic/square' as Path<Page<AskTopic>>,
  topicSquareSearchUrl: 'ask-bar/topic/search' as Path<Page<AskTopic>>,
  topicSquareDetailUrl: 'ask-bar/topic/detail/:id' as Path<Omit<AskTopic, 'attention' | 'isAttention'>>,
  topicTrendUrl: 'ask-bar/topic/trend' as Path<Page<TopicEntry>>,
  topicArticleShareUrl: 'ask-bar/topic/articles' as Path<Page<TopicEntry>>,
  topicWaitReplyUrl: 'ask-bar/topic/waiting' as Path<Page<PostRow>>,
  topicHotQuesUrl: 'ask-bar/topic/hot-questions' as Path<AskQuestion[]>,
  articleTotalTags: 'ask-bar/topic/tags' as Path<TopicName[]>,
  articleTagAdd: 'ask-bar/topic/add' as Path<never, TopicName>,

  // What a member follows and likes.
  follow: 'ask-bar/follow/front' as Path<never, OwnMark>,
  ownFollow: 'ask-bar/follow/front/:id' as Path<never, Done>,
  topicSquareIsAttentionUrl: 'ask-bar/follow/front/of' as Path<OwnMark>,
  followTopics: 'ask-bar/follow/front/several' as Path<never, void>,
  followCounts: 'ask-bar/follow/front/counts' as Path<{
    contentCount: number
    expertCount: number
    topicCount: number
  }>,
  groomTopicNumberUrl: 'ask-bar/groom/topics' as Path<Page<AskTopic>>,
  groomExpertNumberUrl: 'ask-bar/groom/experts' as Path<GroomedExpert[]>,
  saveTopicAndExpertUrl: 'ask-bar/groom/follow' as Path<never, Done>,
  praise: 'ask-bar/praise/front' as Path<never, OwnMark>,
  ownPraise: 'ask-bar/praise/front/:id' as Path<never, void>,

  // Writing.
  submit: 'ask-bar/question/submit' as Path<never, PublishReply>,
  submitArticle: 'ask-bar/question/submit-article' as Path<never, PublishReply>,
  shareAsk: 'ask-bar/question/submit-share' as Path<never, PublishReply>,
  editQuestion: 'ask-bar/question/edit' as Path<never, PublishReply>,
  editArticle: 'ask-bar/question/edit-article' as Path<never, PublishReply>,
  updateShareUrl: 'ask-bar/question/edit-share' as Path<never, PublishReply>,
  submitDiscuss: 'ask-bar/discuss/submit' as Path<never, PublishReply>,
  submitReply: 'ask-bar/discuss/submit-reply' as Path<never, PublishReply>,
  editDiscuss: 'ask-bar/discuss/edit' as Path<never, PublishReply>,
  relateQuestion: 'ask-bar/question/similar' as Path<Pick<AskQuestion, 'id' | 'type' | 'title'>[]>,

  // What authors and topic managers may do.
  reportUrl: 'ask-bar/accuse/front' as Path<never, void>,
  deleteQuestionUrl: 'ask-bar/question/delete/:id' as Path<never, Yes>,
  deleteSomeOneMessageUrl: 'ask-bar/discuss/delete/:id' as Path<never, Yes>,
  askCloseSomeOneMessageUrl: 'ask-bar/question/close/:id' as Path<never, Yes>,
  askActionSomeOneMessageUrl: 'ask-bar/question/reopen/:id' as Path<never, Yes>,
  addBoutiqueQuestionSelftUrl: 'ask-bar/question/feature/:id' as Path<never, void>,
  deleteBoutiqueQuestionSelftUrl: 'ask-bar/question/unfeature/:id' as Path<never, void>,
  addBoutiqueQuestionReplytUrl: 'ask-bar/discuss/feature/:id' as Path<never, void>,
  deleteBoutiqueQuestionReplytUrl: 'ask-bar/discuss/unfeature/:id' as Path<never, void>,
  topReplyUrl: 'ask-bar/discuss/pin/:id' as Path<never, void>,
  untopReplyUrl: 'ask-bar/discuss/unpin/:id' as Path<never, void>,

  // The member's own lists.
  myList: 'ask-bar/my/posts' as Path<Page<AskQuestion>, Page<AskQuestion>>,
  myQuestions: 'ask-bar/my/questions' as Path<Page<OwnPost>>,
  myArticles: 'ask-bar/my/articles' as Path<Page<OwnPost>>,
  myAnswers: 'ask-bar/my/answers' as Path<Page<AnswerRow>>,
  myContents: 'ask-bar/my/followed-posts' as Path<Page<PostRow>>,
  myTopics: 'ask-bar/my/followed-topics' as Path<Page<AskTopic>>,
  myExperts: 'ask-bar/my/followed-experts' as Path<Page<ListedExpert>>,
  managedTopics: 'ask-bar/my/managed-topics' as Path<{ result: number }>,
  mySubscriptions: 'ask-bar/my/subscriptions' as Path<Page<ListedExpert>>,
  rewardSums: 'ask-bar/my/rewards' as Path<{ received: number; given: number }>,
  receivedRewards: 'ask-bar/my/rewards/received' as Path<Page<AskReward>>,
  givenRewards: 'ask-bar/my/rewards/given' as Path<Page<AskReward>>,
})

/** Experts, and what they see of their own work. */
export const askExpertAPI = service({
  list: 'ask-bar/expert/front' as Path<Page<ListedExpert>>,
  strip: 'ask-bar/expert/active' as Path<AskExpert[] | Page<AskExpert>>,
  followedStrip: 'ask-bar/expert/followed' as Path<AskExpert[] | Page<AskExpert>>,
  details: 'ask-bar/expert/detail/:id' as Path<AskExpert>,
  own: 'ask-bar/expert/own' as Path<OwnExpert | ''>,
  contentNumber: 'ask-bar/expert/own/content-number' as Path<{ myContentCount: number }>,
  discuss: 'ask-bar/expert/answers' as Path<Page<AnswerRow>>,
  articles: 'ask-bar/expert/articles' as Path<Page<PostRow>>,
  visit: 'ask-bar/expert/visit' as Path<never, void>,
  subscribe: 'ask-bar/subscription/submit' as Path<never, void>,
  notes: 'ask-bar/subscription/summary' as Path<{ content?: string; attachId?: string; attachName?: string }>,

  expertTopicList: 'ask-bar/expert-topic/find-topic-list' as Path<TopicRecord[]>,
  getTopicList: 'ask-bar/expert-topic/select' as Path<TopicName[]>,
  applyTopic: 'ask-bar/expert-topic/apply' as Path<never, void>,
  manageTopic: 'ask-bar/expert-topic/find-topics' as Path<TopicRecord[]>,
  subscriptionList: 'ask-bar/subscription/expert-subscription' as Path<Page<Fan>>,
  getFollowMe: 'ask-bar/attention/attention-members' as Path<Page<Fan>>,
  expertQualifications: 'ask-bar/qualifications/get-by-organization' as Path<SubscriptionNotes>,
  expertMyDiscuss: 'ask-bar/discuss/my-discuss' as Path<Page<ExpertCenterItem>>,
  expertMyContent: 'ask-bar/question/my-content-list' as Path<Page<ExpertCenterItem>>,
  expertWaitDiscuss: 'ask-bar/question/wait-content-discuss' as Path<Page<ExpertCenterItem>>,
  integralList: 'bigdata/expert-integral/front' as Path<Page<Earned>>,
})

/** 1 a question, 2 an article, 3 a share post. */
export type PostType = 1 | 2 | 3
/** What a feed holds: posts, and answers (4). */
export type EntryType = PostType | 4

export interface AskMember {
  id: string
  fullName: string
  headPortraitPath?: string
  isExpert?: boolean
}

/** The member's own follow or like; without an id there is none. */
export interface OwnMark {
  id?: string | null
  createMemberId?: string | null
}

/** What posts and answers have in common. `audit` says why one was refused. */
interface Written extends Ours<{ audit: { auditNote?: string } }> {
  id: string
  /** HTML. */
  content: string
  img?: string | null
  title?: string
  createTime: number
  lastModifyTime?: number
  createMember?: AskMember
  /** 0 waits for its review, 1 passed, 2 refused. Without it nothing holds the text back. */
  auditStatus?: 0 | 1 | 2
  /** 1: reported and hidden. */
  accuseStatus?: 0 | 1
  /** 1: featured. */
  essenceStatus?: 0 | 1
  praiseNum: number
  attentionNum?: number
  browseNum?: number
  shareNum?: number
  /** The reader wrote it; manages one of its topics. */
  isCreator?: boolean
  isManager?: boolean
  videoId?: string | null
  videoPath?: string | null
  videoCoverPath?: string | null
}

export interface TopicType {
  id: string
  name: string
}

export interface AskTopic {
  id: string
  name: string
  description?: string
  attachmentIdPath?: string
  typeId?: string
  /** Followers. */
  watchedCount?: number
  expertCount?: number
  questionCount?: number
  articleCount?: number
  attention?: OwnMark
  isAttention?: boolean
}

/** A question, an article or a share post. */
export interface AskQuestion extends Written {
  type: PostType
  title: string
  auditStatus: 0 | 1 | 2
  contentTxt: string
  /** 1: closed, and takes no more answers. */
  status: 0 | 1
  discussNum: number
  rewardCount?: number
  questionTopics?: { topic: AskTopic }[]
  /** The shared item, as `askShareItems` numbers it. */
  shareType?: number | null
  shareObjectId?: string | null
  shareTitle?: string | null
  attachments?: { attachmentId: string; attachType: number; name: string }[]
  /** Whom a paid question asks, and what following their work costs. */
  expert?: PricedExpert
  attention?: OwnMark
  praise?: OwnMark
}

/** A post in lists that are no feeds. What hangs on it only the post itself tells. */
export type PostRow = Omit<AskQuestion, 'questionTopics' | 'attachments' | 'expert'>

/** The same in the lists of its author. */
export type OwnPost = Omit<PostRow, 'isCreator' | 'createMember'>

/** An expert, and what a subscription to their work costs in points. */
export type PricedExpert = Pick<AskExpert, 'id' | 'subscriptionIntegral'>

/** What an answer tells of its post. */
export type AnsweredPost = Pick<AskQuestion, 'id' | 'type' | 'title'>

/** An answer to a post, or a reply to an answer. */
export interface AskDiscuss extends Written {
  /** The answer that a reply belongs to. */
  discussId?: string
  questionId: string
  contentText: string
  replyNum: number
  toMember?: AskMember
  /** 1: pinned above the other answers. */
  topStatus?: 0 | 1
  praise?: OwnMark
}

/** An answer in lists of answers. */
export interface AnswerRow extends AskDiscuss {
  /** What was answered, and the reader's follow of it. */
  question?: AnsweredPost
  attention?: OwnMark
  /** In the member's own lists: 1 an answer, else a reply. */
  type?: number
}

/** An entry of a feed. */
export interface AskMessage {
  id: string
  businessId: string
  businessType: EntryType
  question: AskQuestion
  /** The answer itself, for type 4. */
  discuss?: AskDiscuss
  attention: OwnMark
  praise: OwnMark
  createMember?: AskMember
  createMemberId?: string
  createTime: number
  toMember?: AskMember
  /** In the member's own lists: 1 an answer, else a reply. */
  type?: number
  audit?: { auditNote?: string }
  /** The reader manages one of its topics. */
  isManager?: boolean
}

/** An entry on its way, without the reader's marks where there are none. `Known` is told by the entry itself. */
type Sent<Known extends 'isCreator' | 'isManager'> = Omit<
  AskMessage,
  'attention' | 'praise' | 'question' | 'discuss' | 'isManager'
> & {
  attention?: OwnMark
  praise?: OwnMark
  question: Omit<AskQuestion, Known>
  discuss?: Omit<AskDiscuss, Known>
}
/** Of the community's home: `createMemberId` tells whose it is. */
export type FeedEntry = Sent<'isCreator'>
/** Of a topic. */
export type TopicEntry = Sent<'isManager'> & { isManager?: boolean }

export type TopicName = Pick<AskTopic, 'id' | 'name'>

/** Recommended topics between the entries of a feed. */
export interface AskTopicCard {
  askMessageDatasAllType: true
  items: AskTopic[]
  index: number
}

export interface AskExpert extends Ours<{ articleCount: number; expertTopics: { topic: TopicName }[] }> {
  id: string
  member?: AskMember
  introduce?: string
  careNum?: number
  discussNum?: number
  auditStatus?: number
  /** 2: no longer active. */
  activeStatus?: 1 | 2
  subscriptionIntegral?: number
  attention?: OwnMark
}
export interface ListedExpert extends AskExpert {
  questionCount?: number
  recentlyPublishTime?: number
}
export interface GroomedExpert extends AskExpert {
  expertTopics?: { topic: TopicName }[]
}
export interface OwnExpert extends AskExpert {
  /** HTML. */
  introduceContent?: string
}

/** Points that a member may give an author. */
export const rewardSizes = [1, 5, 10, 20, 50] as const

export interface AskReward {
  businessId: string
  businessType: PostType
  title: string
  createTime: number
  integral: number
  /** Who gave it, and who got it. */
  member?: AskMember
  rewardMember?: AskMember
}

/** What a publishing form sends. The platform answers a repeated mark with the post that exists already. */
export interface PostForm {
  mark?: string
  id?: string
  title: string
  /** HTML, and its plain text. */
  content: string
  contentTxt: string
  /** Ids joined by commas. */
  topicIds: string
  img?: string
  videoId?: string
  videoPath?: string
  videoCoverPath?: string
  shareObjectId?: string
  shareType?: number
  shareTitle?: string
}

/** `intergerAnswer`: the points that a new question brought. */
export interface PublishReply extends Ours<{ id: string }> {
  auditStatus: 0 | 1 | 2
  intergerAnswer?: number
}

/** Somebody who follows an expert or subscribed to one. */
export interface Fan extends Person {
  id?: string
  member?: Person
  discussNum?: number
  articleCount?: number
  attentionDays?: number
  subscriptionDays?: number
}

export interface Person {
  fullName?: string
  headPortraitPath?: string
}

export interface Done {
  result?: number
}
/** Any record will do. */
export type Yes = Ours<{ result: number }>

export interface TopicRecord {
  topic: AskTopic
}

interface Centred extends Ours<{ topics: readonly TopicName[]; praise: OwnMark }> {
  auditStatus: 0 | 1 | 2
  /** As `auditStatus`; 4 shows no state. */
  businessStatus?: number
  audit?: { auditNote?: string }
}
type CentredField =
  | 'id'
  | 'title'
  | 'content'
  | 'img'
  | 'videoPath'
  | 'videoCoverPath'
  | 'createTime'
  | 'createMember'
  | 'essenceStatus'
  | 'praiseNum'
  | 'isCreator'
  | 'isManager'
/** What the expert's centre lists: a post (`subjectType` 1), or an answer with the title of its question. */
export type ExpertCenterItem =
  | (Pick<AskQuestion, CentredField | 'status' | 'discussNum' | 'rewardCount'> &
      Centred & { subjectType: 1; type?: PostType; contentTxt?: string; contentText?: string })
  | (Pick<AskDiscuss, CentredField | 'contentText' | 'replyNum' | 'toMember'> &
      Centred & {
        subjectType: 2
        type: number
        question?: { title: string; createMember?: AskMember } & Ours<{ id: string }>
      })

export interface Earned {
  id: string
  memberFullName: string
  createTime: number
  score: number
}

/** What an expert wants to be known before somebody subscribes, or how one becomes an expert. */
export interface SubscriptionNotes {
  content?: string
  attachId?: string
  attachName?: string
}
