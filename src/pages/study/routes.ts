import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

/** Pages that open from within a course. It stays as it is beneath them. */
const sectionRoutes: RouteRecordRaw[] = [
  {
    name: 'CoursePDF',
    path: '/study/CoursePDF/:id/:fileName',
    component: comingPage,
    meta: { content: 'pdf' },
  },
  { name: 'CourseUrl', path: '/study/CourseUrl', component: comingPage },
  { name: 'study-epub', path: '/study/epub', component: comingPage },
  { name: 'study-audio-pdf', path: '/study/audio-pdf', component: comingPage },
  { name: 'course-detail-photo', path: '/study/course/photo', component: comingPage },
  { name: 'open-file', path: '/open-file/:attachmentId/:attachmentType', component: comingPage },
]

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
    meta: { keptAs: 'StudyCourse' },
  },
  {
    name: 'subject-list',
    path: '/study/subject/index',
    component: comingPage,
    meta: { title: 'lkh.105075' },
  },
  { name: 'subject-detail-index', path: '/study/subject/detail/:id', component: comingPage },
  ...sectionRoutes,
]
