import type { FoundItem, HotTopic, UnitConfig } from '@/api/search'
import { defineModule, type Callable } from '../types'
import { lazyActions } from '../lazyActions'

export interface SearchState {
  /** The results of the last search, by kind. A new search empties them. */
  searchResults: Record<string, FoundItem[]>
  /** How many requests of the current search have ended, successfully or not. */
  searchNumber: number
  /** Whether the search page shows earlier searches. */
  searchHistoryShow: boolean
  hotTopicDatas: HotTopic[]
  /** The token for reading the voice search's answers aloud; empty if there is none. */
  getAccessTokenData: string
  /** The category of each skill in the dialogue; "built" means a built-in one. */
  botCategoryData: Record<string, string>
  unitConfigData: UnitConfig | null
}

const keep =
  (kind: string) =>
  (state: SearchState, items: FoundItem[]): void =>
    void (state.searchResults[kind] = items)

const search = defineModule({
  state: (): SearchState => ({
    searchResults: {},
    searchNumber: 0,
    searchHistoryShow: false,
    hotTopicDatas: [],
    getAccessTokenData: '',
    botCategoryData: {},
    unitConfigData: null,
  }),
  mutations: {
    SEARCH_EMPTY_RESULTS(state) {
      state.searchResults = {}
      state.searchNumber = 0
    },
    SEARCH_NUMBER_ADD: state => void state.searchNumber++,
    SEARCH_HISTORY_SHOW: (state, show: boolean) => void (state.searchHistoryShow = show),
    SEARCH_SET_HOT_TOPIC_DATAS: (state, topics: HotTopic[]) => void (state.hotTopicDatas = topics),
    SEARCH_SEARCH_SET_COURSE_LIST: keep('course'),
    SEARCH_SEARCH_SET_SPECIAL_LIST: keep('special'),
    SEARCH_SEARCH_SET_EXAM_LIST: keep('exam'),
    SEARCH_SEARCH_SET_ACTIVITY_LIST: keep('activity'),
    SEARCH_SEARCH_SET_GENSEE_LIST: keep('gensee'),
    SEARCH_SEARCH_SET_CLASS_LIST: keep('class'),
    SEARCH_SEARCH_SET_QUESTION_LIST: keep('question'),
    SEARCH_SEARCH_SET_EXPERT_LIST: keep('expert'),
    SEARCH_SEARCH_SET_TOPIC_LIST: keep('topic'),
    SEARCH_SEARCH_SET_KNOWLEDGE_LIST: keep('knowledge'),
    SEARCH_ACCESS_TOKEN: (state, token: string) => void (state.getAccessTokenData = token),
    /** Callers use this misspelt name. */
    SEARCH_BOT_CATEGORy: (state, categories: Record<string, string>) =>
      void (state.botCategoryData = categories),
    SEARCH_UNIT_CONFIG: (state, config: UnitConfig) => void (state.unitConfigData = config),
  },
  actions: {
    emptySearchDatas: ({ commit }, _scope: number): void => commit('SEARCH_EMPTY_RESULTS'),
    searchSetHistoryShow: ({ commit }, show: boolean): void => commit('SEARCH_HISTORY_SHOW', show),
    searchNumberAdd: ({ commit }): void => commit('SEARCH_NUMBER_ADD'),
    ...lazyActions(
      () => import('./actions'),
      [
        'courseSearch',
        'subjectSearch',
        'examSearch',
        'activitySearch',
        'genseeSearch',
        'classSearch',
        'questionSearch',
        'articleExpert',
        'topicExpert',
        'knowledgeExpert',
        'getHotTopicDatas',
        'getHotTopicTrueDatas',
        'getBotCategory',
        'unitConfig',
        'unitService',
        'getAccessToken',
        // The following actions are only used by code outside the client.
        'getHotTopicCourseDatas',
        'getHotTopicSubjectDatas',
        'getHotTopicKnowledgeDatas',
      ],
    ),
  },
})
export default search

declare module '../types' {
  interface RootState {
    search: SearchState
  }
  interface Mutations extends Callable<typeof search.mutations> {}
  interface Actions extends Callable<typeof search.actions> {}
}
