/*
 * Routes to the rank page, with or without a home config id.
 */
import type { RouteRecordRaw } from 'vue-router'

export const rankRouter = (): RouteRecordRaw[] => [
  { path: '/rank/:homeConfigId?', component: () => import('./RankPage.vue') },
]
