import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

/** The parameter `moduleUniqeId` is spelt as the bottom navigation sends it. */
export const newsRouter = (): RouteRecordRaw[] => [
  {
    name: 'news',
    path: '/news/:id/:typeFlag/:moduleUniqeId',
    component: comingPage,
    meta: { title: 'lkh.client.title.news', keepAlive: true, auth: false },
  },
  {
    name: 'business-news',
    path: '/business-news/:id/:typeFlag/:moduleUniqeId',
    component: comingPage,
    meta: { title: 'lkh.client.title.news', keepAlive: true },
  },
]
