import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

export const integralMallRouter = (): RouteRecordRaw[] => [
  {
    name: 'integral-mall-index',
    path: '/integral-mall/index',
    component: comingPage,
    meta: { title: 'lkh.107742', keepAlive: true },
  },
  {
    name: 'integral-mall-noticeList',
    path: '/integral-mall/noticeList',
    component: comingPage,
    meta: { keepAlive: true },
  },
  {
    name: 'integral-mall-noticeDetails',
    path: '/integral-mall/noticeDetails/:id',
    component: comingPage,
    meta: { title: 'lkh.105006' },
  },
  {
    name: 'integral-mall-list',
    path: '/integral-mall/list/:id/:name',
    component: comingPage,
    meta: { title: 'lkh.client.title.mallCategory', keepAlive: true },
  },
  {
    name: 'integral-mall-detail',
    path: '/integral-mall/detail/:id',
    component: comingPage,
    meta: { title: 'lkh.client.title.product' },
  },
  {
    name: 'integral-mall-order',
    path: '/integral-mall/order/:id',
    component: comingPage,
    meta: { title: 'lkh.client.title.order' },
  },
  {
    name: 'integral-mall-orderResult',
    path: '/integral-mall/orderResult',
    component: comingPage,
    meta: { title: 'lkh.105167' },
  },
]
