/*
 * Joins the route lists of the center into one flat list. Names must differ across all of them,
 * since vue-router drops an earlier record when another of the same name is added.
 */
import type { RouteRecordRaw } from 'vue-router'
import { approvalRoutes } from './approvals/routes'
import { auditRoutes } from './audit/routes'
import { directorRoutes } from './director/routes'
import { learnerRoutes } from './learner/routes'
import { lecturerRoutes } from './lecturer/routes'
import { packageRoutes } from './packages/routes'

export const centerRoutes: RouteRecordRaw[] = [
  ...auditRoutes,
  ...directorRoutes,
  ...learnerRoutes,
  ...lecturerRoutes,
  ...packageRoutes,
  ...approvalRoutes,
]
