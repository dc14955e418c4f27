import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

export const recommendRouter = (): RouteRecordRaw[] => [
  {
    name: 'recommendExpert',
    path: '/recommend/expert',
    component: comingPage,
    meta: { title: 'lkh.102991', keepAlive: false },
  },
]
