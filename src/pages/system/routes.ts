import type { RouteRecordRaw } from 'vue-router'

export const systemRoutes: RouteRecordRaw[] = [
  {
    name: 'not-available',
    path: '/not-available',
    component: () => import('./NotAvailable.vue'),
    meta: { auth: false },
  },
  {
    name: 'servicing',
    path: '/servicing',
    component: () => import('./Servicing.vue'),
    meta: { auth: false },
  },
  {
    name: 'unknown',
    path: '/:path(.*)*',
    component: () => import('./NotAvailable.vue'),
    meta: { auth: false },
  },
]
