/*
 * Routes to the page of recommended experts, whose code loads on the first visit.
 */
import type { RouteRecordRaw } from 'vue-router'

export const recommendRouter = (): RouteRecordRaw[] => [
  {
    name: 'recommendExpert',
    path: '/recommend/expert',
    component: () => import('./RecommendedExperts.vue'),
    meta: { title: 'lkh.102991', keepAlive: false },
  },
]
