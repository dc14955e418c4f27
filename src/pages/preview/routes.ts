import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

export const previewRoutes: RouteRecordRaw[] = [
  {
    name: 'previewNews',
    path: '/preview/news/:id',
    component: comingPage,
    meta: { title: 'lkh.client.title.newsList', keepAlive: true, auth: false },
  },
  {
    name: 'previewNewsDetail',
    path: '/preview/newsDetail/:id',
    component: comingPage,
    meta: { title: 'lkh.client.title.article', auth: false },
  },
  {
    name: 'previewSubject',
    path: '/preview/subject/list',
    component: comingPage,
    meta: { title: 'lkh.105075', auth: false },
  },
  {
    name: 'previewSubjectDetail',
    path: '/preview/subject/detail/:id',
    component: comingPage,
    meta: { keepAlive: true, auth: false },
  },
  {
    name: 'previewCourse',
    path: '/preview/course/list',
    component: comingPage,
    meta: { title: 'lkh.105055', auth: false },
  },
  {
    name: 'previewCourseDetail',
    path: '/preview/course/detail/:id',
    component: comingPage,
    meta: { keepAlive: true, auth: false },
  },
  {
    name: 'previewCoursePDF',
    path: '/preview/study/CoursePDF/:id/:fileName',
    component: comingPage,
    meta: { content: 'pdf', keepAlive: false, auth: false },
  },
]
