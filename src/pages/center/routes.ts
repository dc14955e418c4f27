import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'
import { approvalRoutes } from './approvals/routes'
import { directorRoutes } from './director/routes'
import { learnerRoutes } from './learner/routes'
import { lecturerRoutes } from './lecturer/routes'
import { packageRoutes } from './packages/routes'

export const centerRoutes: RouteRecordRaw[] = [
  ...directorRoutes,
  ...learnerRoutes,
  ...lecturerRoutes,
  ...packageRoutes,
  ...approvalRoutes,
  { name: 'center-position-audit', path: '/center/position-audit/:id', component: comingPage },
]
