import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'
import { askForCourse } from '@/store/study/askForCourse'
import { sectionRoutes } from './sectionRoutes'

export const studyRoutes: RouteRecordRaw[] = [
  {
    name: 'course-list',
    path: '/study/course/index',
    component: comingPage,
    meta: { title: 'lkh.105055' },
  },
  {
    name: 'course-detail-index',
    path: '/study/course/detail/:id',
    component: () => import('./course/detail/index.vue'),
    meta: { keptAs: 'StudyCourse', asksAhead: ({ params }) => askForCourse(String(params.id)) },
  },
  // A shared course is only looked at.
  { name: 'course-detail-preview', path: '/study/course/preview/:id/:type?', component: comingPage },
  {
    name: 'resources-course-index',
    path: '/study/resources/course/:resourceId/:orgId',
    component: comingPage,
  },
  {
    name: 'subject-list',
    path: '/study/subject/index',
    component: comingPage,
    meta: { title: 'lkh.105075' },
  },
  { name: 'subject-detail-index', path: '/study/subject/detail/:id', component: comingPage },
  { name: 'subject-detail-game', path: '/study/subject/game/:id', component: comingPage },
  { name: 'resources-subject-index', path: '/study/resources/subject/:resourceId', component: comingPage },
  ...sectionRoutes,
]
