/*
 * Builds the route records of the lottery and exchange pages, a new array for each call. The pages
 * are imported when their route is first visited. Only the draw page has a guard: `enterLottery`
 * fills `entered` before the page opens, and on a failed load cancels the navigation or sends it
 * to `/home`.
 */
import type { RouteRecordRaw } from 'vue-router'
import { enterLottery } from './enterLottery'

/** The route name `lotteryRecode` is spelt as other areas push it. */
export const lotteryRouter = (): RouteRecordRaw[] => [
  {
    name: 'lottery',
    path: '/lottery/:type/:id',
    component: () => import('./LotteryPage.vue'),
    beforeEnter: enterLottery,
  },
  {
    name: 'lotteryRecode',
    path: '/lottery-record',
    component: () => import('./LotteryRecord.vue'),
    meta: { title: 'lkh.105038' },
  },
  {
    name: 'lotteryExchange',
    path: '/exchange/:id',
    component: () => import('./ExchangeForm.vue'),
    meta: { title: 'lkh.104997' },
  },
  {
    name: 'exchangeDetail',
    path: '/exchange-detail/:id',
    component: () => import('./LotteryExchange.vue'),
    meta: { title: 'lkh.105037' },
  },
  {
    name: 'lotteryNotice',
    path: '/lottery-notice/:id',
    component: () => import('./LotteryNotice.vue'),
    meta: { title: 'lkh.105017' },
  },
]
