import type { RouteLocationNormalized, RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

/** Drafts are there before anybody can type. */
const openDrafts = async () => (await import('@/commons/keeping/askDraftCache')).openDrafts()

/** A page gets these parts of its address as properties, which stay its own while other pages lie above it. */
const byAddress =
  (...names: string[]) =>
  ({ params, query }: RouteLocationNormalized) =>
    Object.fromEntries(names.map(name => [name, params[name] ?? query[name]]))

/** The community as a tab of the home. */
export const askTab: RouteRecordRaw = {
  name: 'home-ask',
  path: 'ask',
  component: () => import('./home/AskIndex.vue'),
}

export const askRoutes: RouteRecordRaw[] = [
  {
    name: 'ask',
    path: '/ask',
    component: () => import('./home/AskIndex.vue'),
    meta: { keptAs: 'AskIndex' },
  },
  {
    name: 'qDetails',
    path: '/qDetails/:id/:type',
    component: () => import('./post/QuestionPage.vue'),
    props: byAddress('id', 'itemsName', 'index'),
  },
  {
    name: 'dDetails',
    path: '/dDetails/:id/:type',
    component: () => import('./post/ThreadPage.vue'),
    props: byAddress('id', 'itemsName', 'index', 'parseItemsName', 'parseIndex'),
    beforeEnter: openDrafts,
  },
  {
    name: 'sendMessage',
    path: '/sendMessage/:id/:type/:from?',
    component: () => import('./write/SendMessage.vue'),
    props: byAddress('id', 'itemsName', 'index'),
    beforeEnter: openDrafts,
  },

  // The address alone leads back here after a new sign-in: it says what is written.
  {
    name: 'writeArticl',
    path: '/ask/write/:handleFlag/:typeFlag/:id?',
    component: () => import('./write/AskPutQuestion.vue'),
    props: byAddress('handleFlag', 'typeFlag', 'id', 'isVideoShoot', 'auditStatus', 'activeStatus'),
    beforeEnter: openDrafts,
    meta: { keptAs: 'AskPutQuestion' },
  },
  {
    name: 'share-edit',
    path: '/share/edit/:id/:type',
    component: () => import('./write/AskWriteArticl.vue'),
    props: byAddress('id'),
    meta: { keptAs: 'AskWriteArticl' },
  },
  {
    name: 'tabelManage',
    path: '/tabelManage',
    component: () => import('./write/TopicPicker.vue'),
  },
  {
    name: 'ask-add-topic',
    path: '/tabelManage/add',
    component: () => import('@/components/ask/AskAddTags.vue'),
  },

  {
    name: 'topicDetails',
    path: '/topicDetails/:id',
    component: () => import('./topics/TopicPage.vue'),
    props: byAddress('id', 'itemsName', 'index', 'insideIndex', 'comeFromIndex'),
    meta: { keptAs: 'AskTopicDetails' },
  },
  {
    name: 'topicSquare',
    path: '/topicSquare/:pushType?',
    component: () => import('./topics/TopicSquare.vue'),
    props: byAddress('pushType'),
    meta: { keptAs: 'AskTopicSquare' },
  },
  {
    name: 'tagSearch',
    path: '/tagSearch/:searchType',
    component: () => import('./topics/TagSearch.vue'),
  },
  { name: 'expertDetails', path: '/expertDetails/:id', component: comingPage },
  { name: 'subscribeSummary', path: '/subscribeSummary', component: comingPage },
  { name: 'reward', path: '/reward', component: () => import('./reward/RewardPage.vue'), props: byAddress },

  { name: 'profile-ask', path: '/profile/ask', component: comingPage },
  { name: 'profile-myAskQuestion', path: '/profile/myAskQuestion', component: comingPage },
  { name: 'profile-myAskAnswer', path: '/profile/myAskAnswer', component: comingPage },
  { name: 'profile-myAskContent', path: '/profile/myAskContent', component: comingPage },
  { name: 'profile-myAskExpert', path: '/profile/myAskExpert', component: comingPage },
  { name: 'profile-myManagement', path: '/profile/myManagement', component: comingPage },
  { name: 'profile-mySubscribe', path: '/profile/mySubscribe', component: comingPage },
  { name: 'profile-reward', path: '/profile/reward', component: comingPage },
  {
    name: 'profile-receivedAndGivenReward',
    path: '/profile/receivedAndGivenReward',
    component: comingPage,
  },

  { name: 'profile-expert', path: '/profile/expert', component: comingPage },
  { name: 'profileExpertTags', path: '/profile/expert/topics', component: comingPage },
  { name: 'profileTagsSearch', path: '/profile/expert/topics/search', component: comingPage },
  { name: 'expertFollow', path: '/center/expert/follow/:id/:range/:type', component: comingPage },
  { name: 'expertIntegral', path: '/center/expert/integral/:id/:range/:type', component: comingPage },
  { name: 'expertIntelligence', path: '/center/expert/intelligence', component: comingPage },
  { name: 'expertContent', path: '/center/expert/content/:id/:range', component: comingPage },
  { name: 'expertDiscuss', path: '/center/expert/discuss/:id/:range', component: comingPage },
  { name: 'expertWaitDiscuss', path: '/center/expert/wait-discuss/:id/:range', component: comingPage },
]
