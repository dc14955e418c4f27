import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

/** The whole lists behind the blocks of a home page, and the lecturers among them. */
export const moreRoutes: RouteRecordRaw[] = [
  { name: 'home-more', path: '/home/more/:list(.*)+', component: comingPage },
  { name: 'newAndHotList', path: '/newAndHotList', component: comingPage, meta: { auth: false } },
  { name: 'teacherList', path: '/teacherList/:moduleConfigId', component: comingPage, meta: { auth: false } },
  { name: 'teacherPage', path: '/teacherPage', component: comingPage, meta: { auth: false } },
  {
    name: 'TeacherIntroduction',
    path: '/teacherIntroduction',
    component: comingPage,
    meta: { auth: false },
  },
]
