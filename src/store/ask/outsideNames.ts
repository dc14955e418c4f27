/*
 * Provides the state fields and mutations of the Q&A module that serve code outside the client.
 * Both are spread into the module's own state and mutations, so they work on the same state object
 * as everything else there. The feed and topic list mutations write to fields that state.ts
 * declares, which `Feeds` describes again. Importing `AskState` instead would make the two files
 * depend on each other, as state.ts already imports `outsideState`.
 */
import type { AskMessage, AskQuestion, AskTopic } from '@/api/askBar'
import type { Page } from '@/api/records'

/** State that only code outside the client uses. The client's own lists use `usePagedList`. */
export const outsideState = () => ({
  messageDatas: [] as AskMessage[],
  articleDetail: null as AskQuestion | null,
  articleTags: [] as AskTopic[],
  /** The next row and page of the topic square. */
  listStart: 0,
  listPage: 1,
  loading: false,
  listLoadingMore: false,
  listStatusLoad: '',
  topicListMore: false,
  expertListMore: false,
  expertDetailsListMore: false,
  myexpertListMore: false,
})
/**
 * Derived from the factory, so a new field there can be used with `set` at once.
 */
export type OutsideState = ReturnType<typeof outsideState>

const set =
  <K extends keyof OutsideState>(field: K) =>
  (state: OutsideState, value: OutsideState[K]) =>
    void (state[field] = value)

interface Feeds {
  /**
   * `unknown[]` lets lists with different entries fit: in the state, this one holds topic cards
   * besides messages.
   */
  askMessageDatasAll: unknown[]
  askMessageDatasMe: unknown[]
  askMessageDatasElse: unknown[]
  askMessageDatasAllQuestion: unknown[]
  topicList: AskTopic[]
}
/** Replaces the list if the new part starts at 0, else appends it. */
const joined = <T>(list: T[], part: readonly T[], start: number) => (start ? [...list, ...part] : [...part])
/**
 * With 20 rows at start 0 the list is replaced; 20 more at start 20 make 40. Any start but 0
 * appends, without a look at what the list already holds, so the same part sent twice is there
 * twice.
 */
const feed =
  (name: Exclude<keyof Feeds, 'topicList'>) =>
  (state: Feeds, { datas, start }: { datas: readonly AskMessage[]; start: number }) =>
    void (state[name] = joined(state[name], datas, start))

export const outsideMutations = {
  SET_MESSAGE_LIST_DATAS: set('messageDatas'),
  SET_MESSAGE_ALL_LIST_DATAS: feed('askMessageDatasAll'),
  SET_MESSAGE_ME_LIST_DATAS: feed('askMessageDatasMe'),
  SET_MESSAGE_ELSE_LIST_DATAS: feed('askMessageDatasElse'),
  SET_MESSAGE_ALL_QUESTION_LIST_DATAS: feed('askMessageDatasAllQuestion'),
  SET_ARTICLE_DETAL: set('articleDetail'),
  SET_ARTICLE_TAGS: set('articleTags'),
  SET_LIST_START: set('listStart'),
  SET_LIST_PAGE: set('listPage'),
  SET_LIST_LOADING: set('loading'),
  SET_LIST_LOADINGMORE: set('listLoadingMore'),
  SET_LIST_STATUSLOAD: set('listStatusLoad'),
  SET_DETAILS_LIST_MORE: set('expertDetailsListMore'),
  SET_MY_EXPERT_LIST_MORE: set('myexpertListMore'),
  ASK_SET_EXPERT_LIST_MORE: set('expertListMore'),
  SET_TOPIC_LIST_MORE: set('topicListMore'),
  // Takes the whole page and reads its `items`, whereas the feeds above get the rows themselves.
  ASK_SET_TOPIC_LIST: (state: Feeds, { datas, start }: { datas: Page<AskTopic>; start: number }) =>
    void (state.topicList = joined(state.topicList, datas.items, start)),
  CLEAR_TOPIC_LIST: (state: Feeds) => void (state.topicList = []),
}
