/*
 * Gathers the competition routes: one record for the home tab, and a list of full pages that ends
 * with the member's own routes. Pages are imported on demand. Some records carry a `keptAs` name
 * in their meta, others have none.
 */
import type { RouteRecordRaw } from 'vue-router'
import { myMatchRoutes } from './myMatch/routes'

/**
 * Shared by the tab and the full page, so both show the same component. Their route names must
 * differ, because vue-router lets a name stand for one record only.
 */
const index = () => import('./MatchIndex.vue')

/** Competitions as a tab of the home. */
export const matchTab: RouteRecordRaw = { name: 'home-match', path: 'match/index', component: index }

export const matchRoutes: RouteRecordRaw[] = [
  { name: 'match-index', path: '/match/index', component: index, meta: { keptAs: 'MatchIndex' } },
  {
    name: 'match-detail',
    path: '/match/detail/:id',
    component: () => import('./MatchPage.vue'),
    meta: { keptAs: 'MatchPage' },
  },
  {
    name: 'match-worksDetail',
    path: '/match/worksDetail/:id',
    component: () => import('./works/WorksPage.vue'),
    meta: { keptAs: 'MatchWorksPage' },
  },
  {
    name: 'match-worksList',
    path: '/match/worksList/:id',
    component: () => import('./lists/WorksList.vue'),
    meta: { keptAs: 'MatchWorksList' },
  },
  {
    name: 'match-awardWorks',
    path: '/match/awardWorks/:id',
    component: () => import('./lists/AwardWorks.vue'),
    meta: { keptAs: 'MatchAwardWorks' },
  },
  {
    name: 'match-prizeList',
    path: '/match/prizeList/:id',
    component: () => import('./lists/PrizeList.vue'),
  },
  {
    name: 'match-attachments',
    path: '/match/attachments/:id',
    component: () => import('./lists/AttachmentList.vue'),
  },
  { name: 'match-reply', path: '/match/reply/:id', component: () => import('./MatchReply.vue') },
  ...myMatchRoutes,
]
