import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/pages/system/comingPage'

export const knowledgeMapRouter = (): RouteRecordRaw[] => [
  {
    name: 'knowledge-map',
    path: '/knowledge-map',
    component: comingPage,
    meta: { title: '知识图谱', keepAlive: true },
  },
]
