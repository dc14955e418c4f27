import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/pages/system/comingPage'

export const dashboardRouter = (): RouteRecordRaw[] => [
  { name: 'dashIndex', path: '/dashIndex/:id', component: comingPage, meta: { title: '' } },
  { name: 'dashList', path: '/dashList', component: comingPage, meta: { title: '', keepAlive: true } },
]
