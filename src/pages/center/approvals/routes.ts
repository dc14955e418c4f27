/*
 * Maps four paths under /profile to pages whose code is loaded when their route is first visited.
 * The two lists carry a title and a keptAs name in their meta; the members page and the detail,
 * which takes an id from its path, carry neither.
 */
import type { RouteRecordRaw } from 'vue-router'

/** Who reports to a director, and what the director decides on. */
export const approvalRoutes: RouteRecordRaw[] = [
  {
    name: 'profile-mySubordinate',
    path: '/profile/mySubordinate',
    component: () => import('./MySubordinates.vue'),
    meta: { title: 'lkh.102676', keptAs: 'SubordinateIndex' },
  },
  {
    name: 'profile-myApproval',
    path: '/profile/myApproval',
    component: () => import('./MyApprovals.vue'),
    meta: { title: 'lkh.102677', keptAs: 'ProfileMyApproval' },
  },
  {
    name: 'profile-approvalList',
    path: '/profile/approval-members',
    component: () => import('./ApprovalMembers.vue'),
  },
  {
    name: 'profile-myApproval-detail',
    path: '/profile/myApproval/:id',
    component: () => import('./ApprovalDetail.vue'),
  },
]
