import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

export const knowledgePayRoutes: RouteRecordRaw[] = [
  { name: 'study-order', path: '/knowledge-pay/study-order', component: comingPage },
  { name: 'study-order-detail', path: '/knowledge-pay/study-order-detail/:id', component: comingPage },
  { name: 'apply-for-refund', path: '/knowledge-pay/apply-for-refund/:id', component: comingPage },
  { name: 'my-coin', path: '/knowledge-pay/my-coin', component: comingPage },
  { name: 'coin-list', path: '/knowledge-pay/coin-list', component: comingPage },
  { name: 'coin-detail', path: '/knowledge-pay/coin-detail', component: comingPage },
]
