/*
 * Declares the pages of the points mall for Vue Router: one record to nest among the home's tabs
 * and a list of records with absolute paths. Both lead to the same front page, but the tab's path
 * has no leading slash, so it needs a parent record to resolve against. Components load lazily,
 * and `meta.title` holds a text key rather than a text.
 */
import type { RouteRecordRaw } from 'vue-router'

const index = () => import('./MallIndex.vue')

/** The points mall as a tab of the home. */
export const mallTab: RouteRecordRaw = {
  name: 'home-integralMall',
  path: 'integralMall',
  component: index,
  meta: { title: 'lkh.107742' },
}

/**
 * The path of the first record is also what `returnToMall` falls back on when no way in was
 * remembered, so the two have to change together.
 */
export const integralMallRouter = (): RouteRecordRaw[] => [
  {
    name: 'integral-mall-index',
    path: '/integral-mall/index',
    component: index,
    meta: { title: 'lkh.107742', keptAs: 'IntegralMallIndex' },
  },
  {
    name: 'integral-mall-noticeList',
    path: '/integral-mall/noticeList',
    component: () => import('./MallNotices.vue'),
    meta: { title: 'lkh.105005', keptAs: 'IntegralNoticeList' },
  },
  {
    name: 'integral-mall-noticeDetails',
    path: '/integral-mall/noticeDetails/:id',
    component: () => import('./NoticeDetail.vue'),
    meta: { title: 'lkh.105006' },
  },
  {
    name: 'integral-mall-list',
    path: '/integral-mall/list/:id/:name',
    // Both parameters are required: an address with an id but no name does not match this record.
    component: () => import('./MallCategoryPage.vue'),
    meta: { title: 'lkh.client.title.mallCategory', keptAs: 'IntegralMallList' },
  },
  {
    name: 'integral-mall-detail',
    path: '/integral-mall/detail/:id',
    component: () => import('./GoodsDetail.vue'),
    meta: { title: 'lkh.client.title.product' },
  },
  {
    name: 'integral-mall-order',
    path: '/integral-mall/order/:id',
    component: () => import('./order/MallOrder.vue'),
    meta: { title: 'lkh.client.title.order' },
  },
  {
    name: 'integral-mall-orderResult',
    path: '/integral-mall/orderResult',
    component: () => import('./order/OrderResult.vue'),
    meta: { title: 'lkh.105167' },
  },
  { name: 'order-search', path: '/order-search/:id', component: () => import('./orders/SearchPage.vue') },
  {
    name: 'profile-mallOrders',
    path: '/profile/mall-orders',
    component: () => import('./orders/MyOrders.vue'),
    meta: { title: 'lkh.102675', keptAs: 'IntegralMallMyOrder' },
  },
  {
    name: 'profile-mallOrder',
    path: '/profile/mall-order/:id',
    // Without `meta`, the title of this record is undefined, as with the order search and the
    // address editor.
    component: () => import('./orders/OrderDetails.vue'),
  },
  {
    name: 'profile-orderEvaluation',
    path: '/profile/order-evaluation/:id/:orderId',
    component: () => import('./orders/OrderEvaluation.vue'),
    meta: { title: 'lkh.102735' },
  },
  {
    name: 'profile-address',
    path: '/profile/address',
    component: () => import('./addresses/AddressBook.vue'),
    meta: { title: 'lkh.102217' },
  },
  {
    name: 'profile-setAddress',
    path: '/profile/address/:type',
    // Since `:type` is required, plain `/profile/address` stays with the address book.
    component: () => import('./addresses/AddressEditor.vue'),
  },
  {
    name: 'profile-businessNotices',
    path: '/profile/business-notices',
    component: () => import('./BusinessNotices.vue'),
    meta: { title: 'lkh.menu.name.34', keptAs: 'BusinessNoticeList' },
  },
]
