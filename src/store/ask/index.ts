/*
 * Assembles the store module of the Q&A community from a state factory, a table of mutations, a
 * few getters and a group of actions. State and mutations are imported directly, while the actions
 * sit behind a dynamic import that is handed to `lazyActions` together with the list of their
 * names. At the end, the types of all four parts are merged into the shared interfaces, so that
 * code elsewhere sees this module's names with their types.
 */
import { lazyActions } from '../lazyActions'
import { defineModule, type Callable, type Readable } from '../types'
import { mutations } from './mutations'
import { askState, type AskState } from './state'

/** The Q&A community: feeds, the open post, its answers, and the post that is being written. */
const ask = defineModule({
  state: askState,
  mutations,
  getters: {
    tabelItems: state => state.tabelItems,
    // Puts the chosen topics, which are kept apart in `tabelItems`, into a copy of the post. They
    // come after the spread and so replace a `tabels` stored with the post: with { title: 'A',
    // tabels: [x] } and no `tabelItems`, the result is { title: 'A', tabels: [] }.
    articleItem: state => ({ ...state.articleItem, tabels: state.tabelItems }),
    messageDatas: state => state.messageDatas,
    loading: state => state.loading,

    // The following getters are only used by code outside the client.
    tabelItemsSet: state => new Set(state.tabelItems),
  },
  actions: lazyActions(
    () => import('./actions'),
    [
      'allDynamic',
      'relateToMe',
      'getTopicTrend',
      'getTopicWaitReply',
      'getExpertActive',
      'getExpertArticles',
      'getQuestionDetailsUrl',
      'getQuestionReplyUrl',
      'getReplyDatas',
      'getDiscussDatasUrl',
      'getTopicSquareType',
      'getTopicSquareList',
      'getMyAttentionTopic',
      'searchTopic',
      'getTopicSquareDetail',
      'getGroomTopicNumberUrl',
      'getGroomExpertNumberUrl',
      'activeExpert',
      'followExpert',
      'getExpertList',
      'getFrontPageExpert',
      'isExpertFn',
      'getSubscribeSummary',
      'getUserAskMessageDatas',
      'relateQuestionQuery',
      'getTotalTags',
      'getRewardList',
      'isReward',
      'setQuestion',
      'setArticle',
      'sharwAskbar',
      'editQuestion',
      'editArticle',
      'updateShare',
      'editDiscuss',
      'sendAnswer',
      'askSendDiscussDatasUrl',
      'addArticleTag',
      'setPraise',
      'deletePraise',
      'addOrDeleteFollow',
      'attentionExpertMessage',
      'deleteActiveExpertMessage',
      'saveTopicAndExpertUrl',
      'postReport',
      'deleteSomeOneMessageQuestion',
      'deleteSomeOneMessageDiscuss',
      'askCloseSomeOneMessageDatas',
      'askActionSomeOneMessageDatas',
      'addBoutiqueQuesetionSelfOrReply',
      'deleteBoutiqueQuesetionSelfOrReply',
      'topReply',
      'getJFPower',
      'doShareAskCount',
      'postSubscribeSubmit',
      'sendReward',
      'setAskStatus',
      'setAskReplyStatus',
      'setAskReleaseStatus',
      'activeAllQuestion',
      // The following actions are only used by code outside the client.
      'testMinGanCi',
      'articlShare',
      'getTopicArticle',
      'getTopicHotQuestions',
      'getTopicSquareMenuDatas',
      'getArticleDetail',
      'getTopicSquareListDatas',
      'getTopicIsAttention',
      'askMyQeustionDetail',
      'askMyList',
      'getEnclosureFile',
      'articleTopReply',
      'discussExpertMessage',
    ],
  ),
})
export default ask

/**
 * Reopens interfaces of '../types'; a type alias could not be extended like this. The members
 * follow from `typeof`, so a mutation or getter that is added above needs no second edit here.
 */
declare module '../types' {
  interface RootState {
    ask: AskState
  }
  interface Mutations extends Callable<typeof mutations> {}
  interface Actions extends Callable<typeof ask.actions> {}
  interface Getters extends Readable<typeof ask.getters> {}
}
