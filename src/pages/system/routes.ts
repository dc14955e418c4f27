/*
 * Leads two fixed addresses, and through a catch-all pattern whatever no other route matches, to
 * pages; only the servicing page is loaded on demand.
 */
import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

export const systemRoutes: RouteRecordRaw[] = [
  {
    name: 'not-available',
    path: '/not-available',
    component: comingPage,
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
    component: comingPage,
    meta: { auth: false },
  },
]
