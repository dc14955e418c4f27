import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/pages/system/comingPage'

/** The route name `lotteryRecode` is spelt as other areas push it. */
export const lotteryRouter = (): RouteRecordRaw[] => [
  { name: 'lottery', path: '/lottery/:type/:id', component: comingPage },
  { name: 'lotteryRecode', path: '/lottery-record', component: comingPage, meta: { title: '抽奖记录' } },
  { name: 'lotteryExchange', path: '/exchange/:id', component: comingPage, meta: { title: '立即兑换' } },
  {
    name: 'exchangeDetail',
    path: '/exchange-detail/:id',
    component: comingPage,
    meta: { title: '兑换详情' },
  },
  { name: 'lotteryNotice', path: '/lottery-notice/:id', component: comingPage, meta: { title: '活动须知' } },
]
