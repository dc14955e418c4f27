import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

export const gameRouter = (): RouteRecordRaw[] => [
  { name: 'game', path: '/game', component: comingPage, meta: { title: 'lkh.client.title.quizGames' } },
  {
    name: 'gameList',
    path: '/gameList/:type',
    component: comingPage,
    meta: { title: 'lkh.client.title.games' },
  },
  {
    name: 'gameSectionList',
    path: '/gameSectionList/:gameId',
    component: comingPage,
    meta: { title: 'lkh.client.title.levels' },
  },
  {
    name: 'gameQuestion',
    path: '/gameQuestion/:gameId/:order/:type',
    component: comingPage,
    meta: { title: 'lkh.client.title.quiz' },
  },
  {
    name: 'gameFinish',
    path: '/gameFinish/:gameId/:type/:status',
    component: comingPage,
    meta: { title: 'lkh.client.title.quizDone' },
  },
  {
    name: 'gameReview',
    path: '/gameReview/:gameId',
    component: comingPage,
    meta: { title: 'lkh.client.title.levelReview' },
  },
  {
    name: 'gameRank',
    path: '/gameRank/:type/:gameId?',
    component: comingPage,
    meta: { title: 'lkh.105088' },
  },
]
