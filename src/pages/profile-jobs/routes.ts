import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'
import { enterManual } from './enterManual'

export const positionStudyRoutes: RouteRecordRaw[] = [
  {
    name: 'profileJobs',
    path: '/profile/jobs',
    component: () => import('./ProfileJobs.vue'),
    redirect: { name: 'profileProgress' },
    meta: { keptAs: 'ProfieGangweiBox' },
    children: [
      {
        name: 'profileJob',
        path: 'job',
        component: comingPage,
        meta: { title: 'lkh.1074098', titleKey: 0, keepAlive: true },
      },
      {
        name: 'profileProgress',
        path: 'progress',
        component: () => import('./PositionProgress.vue'),
        meta: { titleKey: 1, keepAlive: true },
      },
    ],
  },
  {
    name: 'profileManual',
    path: '/profile/manual/:id',
    component: () => import('./PositionManual.vue'),
    beforeEnter: enterManual,
  },
]
