import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

/** The route name `lotteryRecode` is spelt as other areas push it. */
export const lotteryRouter = (): RouteRecordRaw[] => [
  { name: 'lottery', path: '/lottery/:type/:id', component: comingPage },
  {
    name: 'lotteryRecode',
    path: '/lottery-record',
    component: comingPage,
    meta: { title: 'lkh.client.title.lotteryRecord' },
  },
  {
    name: 'lotteryExchange',
    path: '/exchange/:id',
    component: comingPage,
    meta: { title: 'lkh.client.title.redeem' },
  },
  {
    name: 'exchangeDetail',
    path: '/exchange-detail/:id',
    component: comingPage,
    meta: { title: 'lkh.client.title.redemption' },
  },
  {
    name: 'lotteryNotice',
    path: '/lottery-notice/:id',
    component: comingPage,
    meta: { title: 'lkh.client.title.activityNotes' },
  },
]
