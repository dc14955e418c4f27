import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

export const dashboardRouter = (): RouteRecordRaw[] => [
  { name: 'dashIndex', path: '/dashIndex/:id', component: comingPage },
  { name: 'dashList', path: '/dashList', component: comingPage, meta: { keepAlive: true } },
]
