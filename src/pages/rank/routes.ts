import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

export const rankRouter = (): RouteRecordRaw[] => [
  { path: '/rank/:homeConfigId?', component: comingPage, meta: { title: 'lkh.105088', keepAlive: true } },
]
