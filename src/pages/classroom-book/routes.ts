/*
 * Three pages for booking classrooms, each loaded when first visited; the form takes an id from
 * its path, and only the first page carries a keptAs name.
 */
import type { RouteRecordRaw } from 'vue-router'

export const classroomRoutes: RouteRecordRaw[] = [
  {
    name: 'classroomBook',
    path: '/classroom-book',
    component: () => import('./ClassroomBookIndex.vue'),
    meta: { keptAs: 'ClassroomBookIndex' },
  },
  {
    name: 'classroomBookForm',
    path: '/classroom-book-form/:id',
    component: () => import('./ClassroomBookForm.vue'),
  },
  {
    name: 'classroomStatus',
    path: '/classroom-status',
    component: () => import('./ClassroomStatus.vue'),
  },
]
