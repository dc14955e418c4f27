/*
 * Leads three addresses to one list view and two more to pages about lecturers. The names
 * newAndHotList and teacherList must equal the keys of lists, because listBehind finds its entry
 * by route name for every route but home-more.
 */
import type { RouteRecordRaw } from 'vue-router'

const list = () => import('./MoreList.vue')

/** The whole lists behind the blocks of a home page, and the lecturers among them. */
export const moreRoutes: RouteRecordRaw[] = [
  { name: 'home-more', path: '/home/more/:list(.*)+', component: list },
  { name: 'newAndHotList', path: '/newAndHotList', component: list, meta: { auth: false } },
  { name: 'teacherList', path: '/teacherList/:moduleConfigId', component: list, meta: { auth: false } },
  {
    name: 'teacherPage',
    path: '/teacherPage',
    component: () => import('./TeacherPage.vue'),
    meta: { record: ['memberId', 'lecturerId'], auth: false },
  },
  {
    name: 'TeacherIntroduction',
    path: '/teacherIntroduction',
    component: () => import('./TeacherIntroduction.vue'),
    meta: { auth: false },
  },
]
