import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/pages/system/comingPage'

export const integralMallRouter = (): RouteRecordRaw[] => [
  {
    name: 'integral-mall-index',
    path: '/integral-mall/index',
    component: comingPage,
    meta: { title: '积分商城', keepAlive: true },
  },
  {
    name: 'integral-mall-noticeList',
    path: '/integral-mall/noticeList',
    component: comingPage,
    meta: { title: '', keepAlive: true },
  },
  {
    name: 'integral-mall-noticeDetails',
    path: '/integral-mall/noticeDetails/:id',
    component: comingPage,
    meta: { title: '公告详情' },
  },
  {
    name: 'integral-mall-list',
    path: '/integral-mall/list/:id/:name',
    component: comingPage,
    meta: { title: '自定义分类', keepAlive: true },
  },
  {
    name: 'integral-mall-detail',
    path: '/integral-mall/detail/:id',
    component: comingPage,
    meta: { title: '商品详情' },
  },
  {
    name: 'integral-mall-order',
    path: '/integral-mall/order/:id',
    component: comingPage,
    meta: { title: '确认订单' },
  },
  {
    name: 'integral-mall-orderResult',
    path: '/integral-mall/orderResult',
    component: comingPage,
    meta: { title: '兑换成功' },
  },
]
