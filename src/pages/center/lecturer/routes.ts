/*
 * Gives the router the pages about a lecturer's own teaching, each loaded only when it is first
 * visited. Three records carry a `meta.keptAs` equal to the file name of their component; the
 * details page and the edit page have none.
 */
import type { RouteRecordRaw } from 'vue-router'

/** What lecturers see of their own teaching. */
export const lecturerRoutes: RouteRecordRaw[] = [
  {
    name: 'center-lecturer-details',
    path: '/center/lecturer/details/:kind',
    component: () => import('./CenterIndexInfo.vue'),
  },
  {
    name: 'center-lecturer-online',
    path: '/center/lecturer/online/:lecturerId?',
    // The `?` lets the address match without a lecturer too.
    component: () => import('./CenterLecturerOnline.vue'),
    meta: { keptAs: 'CenterLecturerOnline' },
  },
  {
    name: 'center-lecturer-schedule',
    path: '/center/lecturer/schedule/:lecturerId?',
    component: () => import('./CenterLecturerSchedule.vue'),
    meta: { keptAs: 'CenterLecturerSchedule' },
  },
  {
    name: 'profile-lecturer',
    path: '/profile/lecturer',
    component: () => import('./ProfileLecturerMyLecturer.vue'),
    meta: { keptAs: 'ProfileLecturerMyLecturer' },
  },
  {
    name: 'profile-lecturerEdit',
    path: '/profile/lecturer-edit/:id/:type',
    component: () => import('./ProfileLecturerMyLecturerEdit.vue'),
  },
]
