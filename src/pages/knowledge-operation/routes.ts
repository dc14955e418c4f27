/*
 * Lists the pages of the knowledge community, once as a tab of the home and otherwise as routes of
 * their own, each loading its code on entry. Two guards stand before some of them: one may send
 * the member to the not-permission page, the other only asks about circles and then lets everybody
 * in. Both reach their logic through a module that is loaded on demand.
 */
import type { RouteLocationNormalized, RouteRecordRaw } from 'vue-router'
import { loadCode } from '@/commons/settings/lostCode'
import { sideAnswer } from '@/commons/utils/calls'

/**
 * A function, so that the module is asked for when a guard first runs and not while the routes are
 * being built.
 */
const entry = () => loadCode(() => import('./home/enterCommunity'))

/** The company may close the community: then its page says so. */
const enterCommunity = async (to: RouteLocationNormalized) => (await entry()).enterCommunity(to)

/** Whether the company has circles. These pages stay open in any case. */
const askForCircles = async () => void (await sideAnswer((await entry()).askForCommunity()))

/** The knowledge community as a tab of the home. */
export const communityTab: RouteRecordRaw = {
  name: 'home-knowledge-operation',
  path: 'knowledge-operation',
  // The path has no leading slash, so the router resolves it below the parent route.
  component: () => import('./home/KnowledgeOperation.vue'),
  beforeEnter: enterCommunity,
}

/** Names and paths are spelt as other areas push them. */
export const communityRoutes: RouteRecordRaw[] = [
  {
    name: 'knowledge-operation',
    path: '/knowledge-operation',
    // Shares page and guard with communityTab, but needs a name of its own, as the router tells
    // routes apart by name. The not-permission route after it has no guard: enterCommunity
    // redirects there, and guarding it the same way would go round in circles.
    component: () => import('./home/KnowledgeOperation.vue'),
    beforeEnter: enterCommunity,
    meta: { keptAs: 'KnowledgeOperation' },
  },
  { name: 'not-permission', path: '/not-permission', component: () => import('./home/NotPermission.vue') },
  {
    name: 'artical-detail',
    path: '/artical-detail/:id',
    // The id is a required part of the path, so the address without it does not match.
    component: () => import('./article/ArticlePage.vue'),
  },
  { name: 'reward-detail', path: '/reward-detail', component: () => import('./article/RewardDetail.vue') },

  {
    name: 'sharer-detail',
    path: '/sharer-detail',
    component: () => import('./people/SharerPage.vue'),
    meta: { record: ['id'] },
  },
  {
    name: 'sharer-info',
    path: '/sharer-info',
    component: () => import('./people/SharerInfo.vue'),
    meta: { record: ['id'] },
  },
  {
    name: 'sharer-recommend',
    path: '/sharer-recommend',
    component: () => import('./people/SharerRecommend.vue'),
  },
  {
    name: 'my-followers',
    path: '/my-followers',
    // The guard returns undefined whatever the answer is. Passing on the false of a closed
    // community would cancel the navigation.
    component: () => import('./people/MyFollowers.vue'),
    beforeEnter: askForCircles,
    meta: { keptAs: 'MyFollowers' },
  },

  {
    name: 'special-columns-detail',
    path: '/special-columns-detail',
    component: () => import('./columns/ColumnPage.vue'),
    meta: { record: ['id'] },
  },
  {
    name: 'hots-special-columns',
    path: '/hots-special-columns',
    component: () => import('./columns/HotColumns.vue'),
  },
  {
    name: 'subscribed-special-columns',
    path: '/subscribed-special-columns',
    component: () => import('./columns/SubscribedColumns.vue'),
  },

  {
    name: 'topic-detail-page',
    path: '/topic-detail-page',
    component: () => import('./circles/TopicPage.vue'),
    meta: { record: ['id'] },
  },
  {
    name: 'knowledge-community-home',
    path: '/knowledge-community-home/:id',
    component: () => import('./circles/CirclePage.vue'),
  },
  {
    name: 'knowledge-community-square',
    path: '/knowledge-community-square',
    component: () => import('./circles/CircleSquare.vue'),
  },
  {
    name: 'create-community-page',
    path: '/create-community',
    // The name and the path differ here, so a push by name and one by path need different
    // spellings.
    component: () => import('./circles/CreateCircle.vue'),
  },

  {
    name: 'add-article',
    path: '/add-article',
    // The page can be opened by its address without passing the home, so it asks about circles
    // itself.
    component: () => import('./write/WriteArticle.vue'),
    beforeEnter: askForCircles,
    meta: { keptAs: 'WriteArticle' },
  },
  {
    name: 'choose-circles',
    path: '/choose-circles',
    component: () => import('./circles/CirclePicker.vue'),
    meta: { isChoice: true },
  },
  {
    name: 'video-cover',
    path: '/video-cover',
    component: () => import('./write/FramePage.vue'),
    meta: { isChoice: true },
  },
]
