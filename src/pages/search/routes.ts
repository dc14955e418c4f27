import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

export const searchRoutes: RouteRecordRaw[] = [
  {
    name: 'fullSearch',
    path: '/fullSearch/:kind',
    component: comingPage,
    meta: { title: 'lkh.client.search' },
  },
]
