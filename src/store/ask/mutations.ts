/*
 * Changes the Q&A state, each mutation working synchronously on the state object that it is given.
 * Those that replace a single field are built by `set`; the others append, merge, remove by id or
 * clear. `outsideMutations` is spread in first, so a mutation of the same name defined here would
 * win over it.
 */
import type { AskTopic } from '@/api/askBar'
import { outsideMutations } from './outsideNames'
import { allTopicTypes, type ArticleItem, type AskState } from './state'

/**
 * Builds a mutation that replaces one field. `K` is inferred from the name, so
 * `set('topicMenuList')` takes only a list of topic types. `void` drops the assigned value.
 */
const set =
  <K extends keyof AskState>(field: K) =>
  (state: AskState, value: AskState[K]) =>
    void (state[field] = value)

/**
 * Returns a new list and leaves the given one alone, so callers have to assign the result. An id
 * that isn't in the list gives a copy with the same topics.
 */
const without = (topics: readonly AskTopic[], { id }: { id: string }) =>
  topics.filter(topic => topic.id !== id)

/** External libraries use these names, including the misspelt ones. */
export const mutations = {
  ...outsideMutations,
  SET_TABEL_ITEMS: (state: AskState, topic: AskTopic) => void state.tabelItems.push(topic),
  DELETE_TABEL_ITMES: (state: AskState, topic: Pick<AskTopic, 'id'>) =>
    void (state.tabelItems = without(state.tabelItems, topic)),
  CLEAR_TABEL_ITEMS: (state: AskState) => void (state.tabelItems = []),
  SET_ARTICLE_ITEM: set('articleItem'),
  CLEAR_ARTICLE_ITEM: (state: AskState) => void (state.articleItem = {}),
  // Merges into the post, so fields such as `id` and `img` survive. SET_ARTICLE_ITEM replaces the
  // whole post instead.
  SET_ARTICLE_ITEMS_ASK: (state: AskState, written: Pick<ArticleItem, 'title' | 'content' | 'text'>) =>
    void Object.assign(state.articleItem, written),
  WRITE_QUESTION_AND_ARTILCE: set('askWriteQuestionAndArticle'),
  SET_RELATE_QUESTION: set('relateQuestions'),
  SET_ARTICLE_TAG_LIST: set('articleTagList'),

  SET_TOPICSQUARE_TYPE: set('topicSquareTypes'),
  SET_TOPICSQUARE_DETAIL: set('topicSquareDetail'),
  SET_TOPIC_MENU_LIST: set('topicMenuList'),

  SET_HOT_ALL_TOPIC_DATAS: set('askHotTopicDatasAll'),
  SET_HOT_ELSE_TOPIC_DATAS: set('askHotTopicDatasElse'),
  SET_EXPERT_MENU_LIST: set('expertMenuList'),
  /** Updates the list that an expert's page was opened from. */
  ASK_CHANGE_EXPERT_LIST_FOLLOW(
    state: AskState,
    { index, value }: { index: number | string; value: string | null },
  ) {
    // The index may be a string: '2' becomes 2. If there is no expert at that position, nothing
    // changes.
    const expert = state.expertList[Number(index)]
    if (expert) expert.attention = { ...expert.attention, id: value }
  },
  // Takes the topic out before appending it, so a topic that is chosen again moves to the end and
  // isn't doubled: [a, b] and a give [b, a]. The choice counts as known from then on.
  ADD_EXPERT_TAG: (state: AskState, topic: AskTopic) =>
    void Object.assign(state, {
      selectTags: [...without(state.selectTags, topic), topic],
      areTagsKnown: true,
    }),
  DEL_EXPERT_TAG: (state: AskState, topic: AskTopic) =>
    void (state.selectTags = without(state.selectTags, topic)),

  // The following mutations are only used by code outside the client.
  SET_TOPIC_TYPE: set('selTopicType'),
  // Assigns the shared constant and not a copy, so its fields must not be changed through the
  // state.
  CLEAR_TOPIC_TYPE: (state: AskState) => void (state.selTopicType = allTopicTypes),
  CLEAR_RELATE_QUESTIONS: (state: AskState) => void (state.relateQuestions = []),
  SET_ARTICLE_TAG_TYPES: set('articleTagTypes'),
  SET_ARTICLE_TAG_TYPES_SEL: set('articleTagTypeSel'),
  SET_TOPICSQUARE_LIST: set('topicSquareList'),
  SET_TOPIC_MENU_SELECTED: set('topicMenuSelected'),
  SET_SEL_DETAIL_ITEMS: set('selDetailItems'),
  SET_EXPERT_MENU_SELECTED: set('expertMenuSelected'),
  ASK_SET_EXPERT_LIST: set('expertList'),
  SET_DETAILS_LIST: set('expertDetailsList'),
  SET_MYEXPERT_LIST: set('myexpertList'),
}
