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

/** A post of the Q&A community while it is written or edited, as whoever opens the writing page hands it over. */
export interface ArticleItem {
  id?: string
  title?: string
  /** As HTML, and as plain text. */
  content?: string
  text?: string
  img?: string | null
  /** Its review. */
  status?: number
  /** The question of an edited answer. */
  questionId?: string
  videoId?: string | null
  videoPath?: string | null
  videoCoverPath?: string | null
  videoSize?: number
  /** A share post shows the item that it shares, or a picture of its own. */
  defaultCoverImg?: string
  coverImg?: string
  shareObjectId?: string
  shareType?: number
  shareTitle?: string
  /** The chosen topics, when it is read. */
  tabels?: AskTopic[]
}

/** The chosen type of the topic square: 0 stands for all of them. */
export const allTopicTypes = { index: 0, id: '', offsetLeft: 0 }

/** What the pages of the Q&A community share. Lists hold the records themselves: a page that changes one changes all. */
export const askState = () => ({
  /** Tab of the community's home: 0 all, 1 related to the member, 2 experts, 3 topics. */
  askTableSelect: 0,
  askMessageDatasAll: [] as (AskMessage | AskTopicCard)[],
  askMessageDatasMe: [] as AskMessage[],
  askHotTopicDatasAll: [] as AskExpert[],
  askHotTopicDatasElse: [] as AskExpert[],
  askMessageDatasAllQuestion: [] as AskMessage[],
  askMessageDatasElse: [] as AskMessage[],
  /** How many experts and topics the member follows; 999 where they are not to be offered again. */
  askUserAskMessage: { expertCount: 999, topicCount: 999 },
  /** The chooser between a question and an article is open. */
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
  /** What experts wrote themselves, on their own page. */
  ownExpertEntries: [] as AskMessage[],
  myexpertList: [] as AskExpert[],
  /** Whether the member subscribes to an expert, by the expert's id, as far as it is known. */
  subscriptions: {} as Record<string, boolean>,
  /** Topics in which an expert answers, while they are chosen. */
  selectTags: [] as AskTopic[],
  /** There are none because the expert has unselected them, not because nobody has asked yet. */
  areTagsKnown: false,

  articleItem: {} as ArticleItem,
  /** Topics of the post that is written. */
  tabelItems: [] as AskTopic[],
  articleTagTypes: [] as TopicType[],
  articleTagTypeSel: allTopicTypes,
  articleTagList: [] as AskTopic[],
  relateQuestions: [] as Pick<AskQuestion, 'id' | 'type' | 'title'>[],

  profileMyAskQuestionDatas: [] as AskMessage[],
  profileMyAskArticleDatas: [] as AskMessage[],
  profileMyAskAnswerDatas: [] as AskMessage[],
  profileMyAskContentDatas: [] as AskMessage[],
  /** Rises with each post and answer that the member publishes or edits: lists of an earlier visit are then old. */
  myAskUpdate: 0,
  /** The list of managed topics is to be read anew. */
  myManagementUpdate: false,

  ...outsideState(),
})

export type AskState = ReturnType<typeof askState>

/** Lists that other pages name when they open one of their entries. */
export type EntryList = {
  [K in keyof AskState]: AskState[K] extends (AskMessage | AskDiscuss | AskTopicCard)[] ? K : never
}[keyof AskState]
