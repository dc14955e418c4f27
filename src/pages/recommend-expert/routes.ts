import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/pages/system/comingPage'

export const recommendRouter = (): RouteRecordRaw[] => [
  {
    name: 'recommendExpert',
    path: '/recommend/expert',
    component: comingPage,
    meta: { title: '专家', keepAlive: false },
  },
]
