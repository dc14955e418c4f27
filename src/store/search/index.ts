import { defineModule, type Callable } from '../types'

export interface SearchState {
  /** The last search's results by kind; a new search starts without them. */
  searchResults: Record<string, unknown[]>
  /** The search page opens on what was searched before. */
  searchHistoryShow: boolean
}

const search = defineModule({
  state: (): SearchState => ({ searchResults: {}, searchHistoryShow: false }),
  mutations: {
    SEARCH_EMPTY_RESULTS: state => void (state.searchResults = {}),
    SEARCH_HISTORY_SHOW: (state, show: boolean) => void (state.searchHistoryShow = show),
  },
  actions: {
    emptySearchDatas: ({ commit }, _scope: number): void => commit('SEARCH_EMPTY_RESULTS'),
    searchSetHistoryShow: ({ commit }, show: boolean): void => commit('SEARCH_HISTORY_SHOW', show),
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
