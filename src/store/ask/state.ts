import type {
  TopicType,
  AskDiscuss,
  AskExpert,
  AskMessage,
  AskQuestion,
  AskTopic,
  AskTopicCard,
} from '@/api/askBar'
import { outsideState } from './outsideNames'

/** A post that is being written or edited. */
export interface ArticleItem {
  id?: string
  title?: string
  /** As HTML and as plain text. */
  content?: string
  text?: string
  img?: string | null
  /** The state of its review. */
  status?: number
  /** The question of an edited answer. */
  questionId?: string
  videoId?: string | null
  videoPath?: string | null
  videoCoverPath?: string | null
  videoSize?: number
  /** The picture of a share post: that of the shared item, or its own. */
  defaultCoverImg?: string
  coverImg?: string
  shareObjectId?: string
  shareType?: number
  shareTitle?: string
  /** The chosen topics, when the post is loaded. */
  tabels?: AskTopic[]
}

/** The type of the topic square that means all topics. */
export const allTopicTypes = { index: 0, id: '', offsetLeft: 0 }

/** State that the Q&A pages share. Lists contain the same objects, so that a change on one page shows on all. */
export const askState = () => ({
  /** Tab of the community's home: 0 all, 1 related to the member, 2 experts, 3 topics. */
  askTableSelect: 0,
  askMessageDatasAll: [] as (AskMessage | AskTopicCard)[],
  askMessageDatasMe: [] as AskMessage[],
  askHotTopicDatasAll: [] as AskExpert[],
  askHotTopicDatasElse: [] as AskExpert[],
  askMessageDatasAllQuestion: [] as AskMessage[],
  askMessageDatasElse: [] as AskMessage[],
  /** How many experts and topics the member follows. 999 means: don't offer any. */
  askUserAskMessage: { expertCount: 999, topicCount: 999 },
  /** Whether the choice between a question and an article is open. */
  askWriteQuestionAndArticle: false,

  askQuestionDetailsDatas: '' as AskQuestion | '',
  askQuestionReplyDatas: [] as AskDiscuss[],
  askDiscussPersonMessage: '' as AskDiscuss | '',
  askDiscussDatas: [] as AskDiscuss[],

  topicMenuList: [] as TopicType[],
  topicMenuSelected: '',
  topicList: [] as AskTopic[],
  topicSquareTypes: [] as TopicType[],
  topicSquareList: [] as AskTopic[],
  selTopicType: allTopicTypes,
  topicSquareDetail: null as AskTopic | null,
  selDetailItems: [] as AskMessage[],

  expertMenuList: [] as TopicType[],
  expertMenuSelected: '',
  expertList: [] as AskExpert[],
  expertDetailsList: [] as AskMessage[],
  /** Texts on an expert's own page. */
  ownExpertEntries: [] as AskMessage[],
  myexpertList: [] as AskExpert[],
  /** Whether the member subscribes to an expert, by the expert's id; missing if unknown. */
  subscriptions: {} as Record<string, boolean>,
  /** The topics that an expert is choosing for their profile. */
  selectTags: [] as AskTopic[],
  /** Tells an empty choice from one that was not loaded yet. */
  areTagsKnown: false,

  articleItem: {} as ArticleItem,
  /** Topics of the post that is being written. */
  tabelItems: [] as AskTopic[],
  articleTagTypes: [] as TopicType[],
  articleTagTypeSel: allTopicTypes,
  articleTagList: [] as AskTopic[],
  relateQuestions: [] as Pick<AskQuestion, 'id' | 'type' | 'title'>[],

  profileMyAskQuestionDatas: [] as AskMessage[],
  profileMyAskArticleDatas: [] as AskMessage[],
  profileMyAskAnswerDatas: [] as AskMessage[],
  profileMyAskContentDatas: [] as AskMessage[],
  /** Incremented when the member publishes or edits something: lists loaded before are stale. */
  myAskUpdate: 0,
  /** The list of managed topics is stale. */
  myManagementUpdate: false,

  ...outsideState(),
})

export type AskState = ReturnType<typeof askState>

/** Names of lists, for pages that open one of their entries. */
export type EntryList = {
  [K in keyof AskState]: AskState[K] extends (AskMessage | AskDiscuss | AskTopicCard)[] ? K : never
}[keyof AskState]
