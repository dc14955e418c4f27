import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

export const positionStudyRoutes: RouteRecordRaw[] = [
  {
    name: 'profileJobs',
    path: '/profile/jobs',
    component: comingPage,
    meta: { keepAlive: true },
    children: [
      { name: 'profileJob', path: 'job', component: comingPage, meta: { titleKey: 0, keepAlive: true } },
      {
        name: 'profileProgress',
        path: 'progress',
        component: comingPage,
        meta: { titleKey: 1, keepAlive: true },
      },
    ],
  },
  {
    name: 'profileManual',
    path: '/profile/manual/:id',
    component: comingPage,
    meta: { title: 'lkh.102815' },
  },
]
