/*
 * Declares the pages for studying towards a position: a parent with two kept tabs, three plain
 * pages and the manual. The manual alone has a guard, which may send the navigation elsewhere
 * before its component is fetched.
 */
import type { RouteRecordRaw } from 'vue-router'
import { enterManual } from './enterManual'

export const positionStudyRoutes: RouteRecordRaw[] = [
  {
    name: 'profileJobs',
    path: '/profile/jobs',
    // The bare address redirects to the first tab; the children's paths are relative, giving
    // /profile/jobs/job and /profile/jobs/progress.
    component: () => import('./ProfileJobs.vue'),
    redirect: { name: 'profileJob' },
    meta: { keptAs: 'ProfieGangweiBox' },
    children: [
      {
        name: 'profileJob',
        path: 'job',
        component: () => import('./StudyMap.vue'),
        meta: { title: 'lkh.1074098', titleKey: 0, keepAlive: true },
      },
      {
        name: 'profileProgress',
        path: 'progress',
        component: () => import('./PositionProgress.vue'),
        meta: { titleKey: 1, keepAlive: true },
      },
    ],
  },
  {
    name: 'student-capability-model',
    path: '/center/job/capability-model',
    component: () => import('./CapabilityModel.vue'),
  },
  { name: 'point-list', path: '/center/job/point-list', component: () => import('./PointList.vue') },
  { name: 'student-job-study', path: '/center/job/study', component: () => import('./JobStudy.vue') },
  {
    name: 'profileManual',
    path: '/profile/manual/:id',
    // This viewer shows only when the guard got a file without a url of its own.
    component: () => import('./PositionManual.vue'),
    beforeEnter: enterManual,
  },
]
