/*
 * Routes of the order, refund and coin pages, each of which loads its component when it is first
 * visited.
 */
import type { RouteRecordRaw } from 'vue-router'

export const knowledgePayRoutes: RouteRecordRaw[] = [
  { name: 'study-order', path: '/knowledge-pay/study-order', component: () => import('./StudyOrders.vue') },
  {
    name: 'study-order-detail',
    path: '/knowledge-pay/study-order-detail/:id',
    // The order's id is part of the path, so the page still knows its order after a reload.
    component: () => import('./StudyOrderDetail.vue'),
  },
  {
    name: 'apply-for-refund',
    path: '/knowledge-pay/apply-for-refund/:id',
    component: () => import('./ApplyForRefund.vue'),
  },
  { name: 'my-coin', path: '/knowledge-pay/my-coin', component: () => import('./MyCoins.vue') },
  { name: 'coin-list', path: '/knowledge-pay/coin-list', component: () => import('./CoinList.vue') },
  { name: 'coin-detail', path: '/knowledge-pay/coin-detail', component: () => import('./CoinDetail.vue') },
]
