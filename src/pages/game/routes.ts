import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/pages/system/comingPage'

export const gameRouter = (): RouteRecordRaw[] => [
  { name: 'game', path: '/game', component: comingPage, meta: { title: '答题游戏' } },
  { name: 'gameList', path: '/gameList/:type', component: comingPage, meta: { title: '游戏列表' } },
  {
    name: 'gameSectionList',
    path: '/gameSectionList/:gameId',
    component: comingPage,
    meta: { title: '关卡列表' },
  },
  {
    name: 'gameQuestion',
    path: '/gameQuestion/:gameId/:order/:type',
    component: comingPage,
    meta: { title: '答题' },
  },
  {
    name: 'gameFinish',
    path: '/gameFinish/:gameId/:type/:status',
    component: comingPage,
    meta: { title: '答题完成' },
  },
  { name: 'gameReview', path: '/gameReview/:gameId', component: comingPage, meta: { title: '本关回顾' } },
  { name: 'gameRank', path: '/gameRank/:type/:gameId?', component: comingPage, meta: { title: '排行榜' } },
]
