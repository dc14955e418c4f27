/*
 * Lists the pages of the community, from the feed and its posts to experts, rewards and the
 * member's own entries, and settles what each takes from its address. Page code is fetched on the
 * first visit. Where byAddress is used, a name is looked up among the path's parameters first and
 * in the query second; fixed properties instead let one component serve several addresses. Some
 * routes for writing also hold the navigation in beforeEnter until openDrafts has finished.
 */
import type { RouteLocationNormalized, RouteRecordRaw } from 'vue-router'
import { loadCode } from '@/commons/settings/lostCode'

/** Drafts are there before anybody can type. */
const openDrafts = async () => (await loadCode(() => import('@/commons/keeping/askDraftCache'))).openDrafts()

/** A page gets these parts of its address as properties, which stay its own while other pages lie above it. */
const byAddress =
  (...names: string[]) =>
  ({ params, query }: RouteLocationNormalized) =>
    Object.fromEntries(names.map(name => [name, params[name] ?? query[name]]))

/** The community as a tab of the home. */
export const askTab: RouteRecordRaw = {
  name: 'home-ask',
  path: 'ask',
  // Without a leading slash the path is relative to the parent route. The same page also stands
  // alone at /ask, under another name, because route names have to be unique.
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
    // /qDetails/7/1?index=3 gives id "7" and index "3", while itemsName is undefined. The type in
    // the path is not handed over, as it is not named here. Values arrive as strings, so a page
    // that needs a number has to convert them.
    component: () => import('./post/QuestionPage.vue'),
    props: byAddress('id', 'itemsName', 'index'),
  },
  {
    name: 'dDetails',
    path: '/dDetails/:id/:type',
    // The router waits for openDrafts before it shows the page. It runs beforeEnter on coming from
    // another route, not when merely the parameters or the query change.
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
    // The first two segments are required and the id may be missing. The last three names are not
    // in the path, so they can only come from the query.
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
    meta: { isChoice: true },
  },
  {
    name: 'ask-add-topic',
    path: '/tabelManage/add',
    component: () => import('@/components/ask/AskAddTags.vue'),
  },

  {
    name: 'topicDetails',
    path: '/topicDetails/:id',
    // The last four names are the fields of TopicPlace, by which noteFollow finds the topic in the
    // list it was opened from. With index=2 and insideIndex=1 that is the second topic within the
    // third row; without an index no list is updated.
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
  {
    name: 'expertDetails',
    path: '/expertDetails/:id',
    component: () => import('./expert/ExpertPage.vue'),
    props: byAddress('id', 'mutation', 'index'),
    meta: { keptAs: 'ExpertDetails' },
  },
  {
    name: 'subscribeSummary',
    path: '/subscribeSummary',
    component: () => import('./expert/SubscribeSummary.vue'),
  },
  {
    name: 'reward',
    path: '/reward',
    // The path has no parameters, so all six values come from the query, and one that is left out
    // is undefined.
    component: () => import('./reward/RewardPage.vue'),
    props: byAddress(
      'rewardBusinessId',
      'rewardName',
      'rewardHeadPath',
      'rewardType',
      'rewardTitle',
      'rewardMemberId',
    ),
  },

  {
    name: 'profile-ask',
    path: '/profile/ask',
    component: () => import('./own/ProfileMyAsk.vue'),
  },
  {
    name: 'profile-myAskQuestion',
    path: '/profile/myAskQuestion',
    // This route and the next two open the same component under the same keptAs; kind alone tells
    // it which entries to show.
    component: () => import('./own/OwnEntries.vue'),
    props: { kind: 'posts' },
    meta: { keptAs: 'OwnEntries' },
  },
  {
    name: 'profile-myAskAnswer',
    path: '/profile/myAskAnswer',
    component: () => import('./own/OwnEntries.vue'),
    props: { kind: 'answers' },
    meta: { keptAs: 'OwnEntries' },
  },
  {
    name: 'profile-myAskContent',
    path: '/profile/myAskContent',
    component: () => import('./own/OwnEntries.vue'),
    props: { kind: 'followed' },
    meta: { keptAs: 'OwnEntries' },
  },
  {
    name: 'profile-myAskExpert',
    path: '/profile/myAskExpert',
    component: () => import('./own/FollowedExperts.vue'),
  },
  {
    name: 'profile-myManagement',
    path: '/profile/myManagement',
    component: () => import('./own/ManagedTopics.vue'),
  },
  {
    name: 'profile-mySubscribe',
    path: '/profile/mySubscribe',
    component: () => import('./own/MySubscribe.vue'),
    meta: { keptAs: 'ProfileMySubscribe' },
  },
  {
    name: 'profile-reward',
    path: '/profile/reward',
    component: () => import('./reward/MyReward.vue'),
  },
  {
    name: 'profile-receivedAndGivenReward',
    path: '/profile/receivedAndGivenReward',
    // The type stands in the query, as in ?type=1, since the path has no segment for it.
    component: () => import('./reward/RewardList.vue'),
    props: byAddress('type'),
    meta: { keptAs: 'ProfileReceivedAndGivenReward' },
  },

  {
    name: 'profile-expert',
    path: '/profile/expert',
    component: () => import('./own/ProfileMyExpert.vue'),
    meta: { keptAs: 'ProfileMyExpert' },
  },
  {
    name: 'profileExpertTags',
    path: '/profile/expert/topics',
    component: () => import('./own/ExpertTags.vue'),
  },
  {
    name: 'profileTagsSearch',
    path: '/profile/expert/topics/search',
    // Same component as the route above; only isSearch sets the two apart.
    component: () => import('./own/ExpertTags.vue'),
    props: { isSearch: true },
  },
  {
    name: 'expertFollow',
    path: '/center/expert/follow/:id/:range/:type',
    // All three segments are required, so the address carries "all" where nothing is narrowed, and
    // narrowed() turns that into an empty string. The name and configParams come from the query.
    component: () => import('./center/ExpertFollow.vue'),
    props: byAddress('id', 'range', 'type', 'name', 'configParams'),
  },
  {
    name: 'expertIntegral',
    path: '/center/expert/integral/:id/:range/:type',
    component: () => import('./center/ExpertIntegral.vue'),
    props: byAddress('id', 'range', 'type', 'name'),
  },
  {
    name: 'expertIntelligence',
    path: '/center/expert/intelligence',
    component: () => import('./center/ExpertQualification.vue'),
  },
  {
    name: 'expertContent',
    path: '/center/expert/content/:id/:range',
    component: () => import('./center/CenterList.vue'),
    // A function is needed to join a fixed kind with values of the address. The address is spread
    // last, so kind must not be among its names: even a missing value would replace it with
    // undefined.
    props: route => ({ kind: 'content', ...byAddress('id', 'range', 'name')(route) }),
    meta: { keptAs: 'ExpertCenterList' },
  },
  {
    name: 'expertDiscuss',
    path: '/center/expert/discuss/:id/:range',
    component: () => import('./center/CenterList.vue'),
    props: route => ({ kind: 'discuss', ...byAddress('id', 'range', 'name')(route) }),
    meta: { keptAs: 'ExpertCenterList' },
  },
  {
    name: 'expertWaitDiscuss',
    path: '/center/expert/wait-discuss/:id/:range',
    component: () => import('./center/CenterList.vue'),
    // The three center lists share one component and one keptAs, and differ by kind alone; here
    // the path says wait-discuss but the kind is "wait".
    props: route => ({ kind: 'wait', ...byAddress('id', 'range', 'name')(route) }),
    meta: { keptAs: 'ExpertCenterList' },
  },
]
