import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'
import { approvalRoutes } from './approvals/routes'
import { directorRoutes } from './director/routes'
import { packageRoutes } from './packages/routes'

export const centerRoutes: RouteRecordRaw[] = [
  ...directorRoutes,
  ...packageRoutes,
  ...approvalRoutes,
  { name: 'center-class-report', path: '/center/class-report/:id', component: comingPage },
  { name: 'center-position-audit', path: '/center/position-audit/:id', component: comingPage },
]
