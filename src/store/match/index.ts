/*
 * Defines the store module for competitions: its state, two mutations and the list of actions. The
 * code of the actions is imported on demand, so a new action needs its name in this list as well
 * as in `./actions`.
 */
import type { MatchBanner, MatchCard, WorksCard, WorksFile } from '@/api/match'
import { lazyActions } from '../lazyActions'
import { defineModule, type Callable } from '../types'

export interface MatchState {
  /** Lists of the start page: competitions, recommended entries, all entries. `usePagedList` fills them. */
  matchIndexDatas1: MatchCard[]
  matchIndexDatas2: WorksCard[]
  matchIndexDatas3: WorksCard[]
  /**
   * Replaced as a whole by `matchIndexGetBanner`, through `SET_MATCH_BANNERS`.
   */
  matchIndexBannerDatas: MatchBanner[]
  /** The file of an entry that is open. */
  activeAttachment?: WorksFile
}

/** Competitions: their lists, sign-ups, entries and marks. */
const match = defineModule({
  state: (): MatchState => ({
    matchIndexDatas1: [],
    matchIndexDatas2: [],
    matchIndexDatas3: [],
    matchIndexBannerDatas: [],
    activeAttachment: undefined,
  }),
  mutations: {
    SET_MATCH_BANNERS: (state, banners: MatchBanner[]) => void (state.matchIndexBannerDatas = banners),
    // Passing `undefined` means that no file is open any more.
    SET_ACTIVE_ATTACHMENT: (state, file: WorksFile | undefined) => void (state.activeAttachment = file),
  },
  actions: lazyActions(
    () => import('./actions'),
    [
      'matchIndexGetAll',
      'matchIndexGetWorksAndEssence',
      'matchIndexGetBanner',
      'getMatchDetail',
      'getMatchWorks',
      'postMatchSignup',
      'getCancelMatchSignup',
      'getAwardWorks',
      'worksDeatil',
      'getProcessIds',
      'juryMarkScore',
    ],
  ),
})
export default match

/**
 * Adds the module's state, mutations and actions to the shared store types, so that the compiler
 * knows them elsewhere.
 */
declare module '../types' {
  interface RootState {
    match: MatchState
  }
  interface Mutations extends Callable<typeof match.mutations> {}
  interface Actions extends Callable<typeof match.actions> {}
}
