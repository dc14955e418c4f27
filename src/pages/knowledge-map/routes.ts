import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

export const knowledgeMapRouter = (): RouteRecordRaw[] => [
  {
    name: 'knowledge-map',
    path: '/knowledge-map',
    component: comingPage,
    meta: { title: 'lkh.client.home.map', keepAlive: true },
  },
]
