import type { RouteRecordRaw } from 'vue-router'

/** The learner's own centre. */
export const learnerRoutes: RouteRecordRaw[] = [
  {
    name: 'StudentIntegral',
    path: '/center/learner/points',
    component: () => import('./points/StudentIntegral.vue'),
  },
  {
    name: 'centerCredits',
    path: '/center/learner/course/:type',
    component: () => import('./CreditRecords.vue'),
  },
]
