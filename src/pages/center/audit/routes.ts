/*
 * Registers one lazily loaded page that takes an id from its path.
 */
import type { RouteRecordRaw } from 'vue-router'

export const auditRoutes: RouteRecordRaw[] = [
  {
    name: 'center-position-audit',
    path: '/center/position-audit/:id',
    component: () => import('./PositionAudit.vue'),
  },
]
