/*
 * Builds the routes of a single board and of the board list, anew at each call.
 */
import type { RouteRecordRaw } from 'vue-router'

export const dashboardRouter = (): RouteRecordRaw[] => [
  { name: 'dashIndex', path: '/dashIndex/:id', component: () => import('./DashIndex.vue') },
  {
    name: 'dashList',
    path: '/dashList',
    component: () => import('./DashList.vue'),
    meta: { keptAs: 'DashBoardList' },
  },
]
