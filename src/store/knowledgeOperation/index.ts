/*
 * Defines the community's store module: a state object, small synchronous mutations, and three
 * actions whose code is imported at the first call. Most mutations come from two factories, `set`
 * for a field of the state and `write` for a field of the nested `articleData`; both tie the
 * payload's type to the field's name. The actions commit back to these mutations by strings with
 * the prefix `knowledgeOperation/`, so a mutation and its string must be renamed together.
 */
import type { OperationArticle } from '@/api/knowledgeOperation'
import { lazyActions } from '../lazyActions'
import { defineNamespacedModule, type Callable } from '../types'
import { communityState, type CommunityState } from './state'

/** A mutation that replaces one field. */
const set =
  <K extends keyof CommunityState>(field: K) =>
  (state: CommunityState, value: CommunityState[K]): void =>
    void (state[field] = value)
/** The same for the article that is being written. */
const write =
  <K extends keyof CommunityState['articleData']>(field: K) =>
  (state: CommunityState, value: CommunityState['articleData'][K]): void =>
    void (state.articleData[field] = value)

/** State that the pages of the knowledge community share. */
const knowledgeOperation = defineNamespacedModule('knowledgeOperation', {
  state: communityState,
  mutations: {
    SET_REWARD_CONFIG: set('rewardConfig'),
    SET_CURRENCY_NAME: set('currencyNameConfig'),
    SET_ARTICAL_DETAIL: (state, article: OperationArticle) => void (state.articalDetail = article),
    ARTICLES_CHANGED: state => void state.articleUpdate++,
    SET_DAGUAN_FLAG: set('daGuanFlag'),
    SET_SHARER_FLAG: set('isSharer'),
    setCommunityIsOpen: set('communityIsOpen'),
    SET_ORDERTYPE: set('orderType'),
    // Merges instead of replacing: with `{ a: 10 }` stored, a commit of `{ b: 5 }` keeps both
    // entries, and `{ a: 12 }` changes just the first.
    SET_PLAY_TIME: (state, positions: Record<string, number>) =>
      void Object.assign(state.savePrevPlayTime, positions),

    SET_COLUMNSITEM: write('columnsItem'),
    SET_KNOWLEDGE_CIRCLE_VOS: write('knowledgeCircleVOS'),
    SET_VIDEO_COVER: write('videoCover'),
    SET_VIDEO_INFO: set('uploadVideo'),
    SET_PROCESSING: set('processing'),
    SET_UPLOAD_FAIL: set('uploadFail'),
    SET_UPLOAD_PROGRESS: set('uploadProgress'),

    // The following mutations are only used by code outside the client.
    SET_RECOMMEND_LIST: set('recommendList'),
    SET_HOT_DATA_LIST: set('hotDataList'),
    SET_TITLE: write('title'),
    SET_DESCRIPTION: write('description'),
    SET_CHANGE_FREE: write('isFree'),
  },
  actions: lazyActions(
    () => import('./actions'),
    ['getRewardConfig', 'getCurrencyConfigName', 'getArticleDetailData'],
  ),
})
export default knowledgeOperation

/**
 * Adds this module's state, mutations and actions to the shared store types, which the compiler
 * merges with the additions of other modules.
 */
declare module '../types' {
  interface RootState {
    knowledgeOperation: CommunityState
  }
  interface Mutations extends Callable<typeof knowledgeOperation.mutations> {}
  interface Actions extends Callable<typeof knowledgeOperation.actions> {}
}
