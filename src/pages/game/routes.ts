/*
 * Lists the routes of the game, with page components that load on demand.
 */
import type { RouteRecordRaw } from 'vue-router'
import { enterReview } from './enterReview'

/**
 * Each call builds a new array. Only `gameRank` has an optional parameter, so its path also
 * matches without a game.
 */
export const gameRouter = (): RouteRecordRaw[] => [
  { name: 'game', path: '/game', component: () => import('./GameIndex.vue') },
  { name: 'gameList', path: '/gameList/:type', component: () => import('./GameList.vue') },
  { name: 'gameSectionList', path: '/gameSectionList/:gameId', component: () => import('./GameLevels.vue') },
  {
    name: 'gameQuestion',
    path: '/gameQuestion/:gameId/:order/:type',
    component: () => import('./GameQuestionPage.vue'),
  },
  {
    name: 'gameFinish',
    path: '/gameFinish/:gameId/:type/:status',
    component: () => import('./GameFinish.vue'),
  },
  {
    name: 'gameReview',
    path: '/gameReview/:gameId',
    // Loaded after `enterReview` has let the member in. Vue Router does not run `beforeEnter`
    // again when only the parameters change.
    component: () => import('./GameReview.vue'),
    beforeEnter: enterReview,
  },
  { name: 'gameRank', path: '/gameRank/:type/:gameId?', component: () => import('./GameRank.vue') },
]
