import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

export const practiceRoutes: RouteRecordRaw[] = [
  {
    name: 'exam-practice',
    path: '/exam/practice/index',
    component: comingPage,
    meta: { title: 'lkh.105193' },
  },
]
