import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/pages/system/comingPage'

export const rankRouter = (): RouteRecordRaw[] => [
  { path: '/rank/:homeConfigId?', component: comingPage, meta: { title: '排行榜', keepAlive: true } },
]
