/*
 * Gives the learner's centre five lazily loaded pages. The three lists under lists/ carry a keptAs
 * name in their meta, while points and credits do not. The credits page takes its type from the
 * path, so one component serves each type.
 */
import type { RouteRecordRaw } from 'vue-router'

/** The learner's own centre. */
export const learnerRoutes: RouteRecordRaw[] = [
  {
    name: 'centerStudy',
    path: '/center/learner/study',
    component: () => import('./lists/StudyList.vue'),
    meta: { keptAs: 'CenterStudyList' },
  },
  {
    name: 'centerActivity',
    path: '/center/learner/activity',
    component: () => import('./lists/ActivityList.vue'),
    meta: { keptAs: 'CenterActivityList' },
  },
  {
    name: 'centerPackages',
    path: '/center/learner/packages',
    component: () => import('./lists/PackageList.vue'),
    meta: { keptAs: 'CenterPackageList' },
  },
  {
    name: 'StudentIntegral',
    path: '/center/learner/points',
    component: () => import('./points/StudentIntegral.vue'),
  },
  {
    name: 'centerCredits',
    path: '/center/learner/course/:type',
    component: () => import('./CreditRecords.vue'),
  },
]
