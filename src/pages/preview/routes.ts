import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/pages/system/comingPage'

export const previewRoutes: RouteRecordRaw[] = [
  {
    name: 'previewNews',
    path: '/preview/news/:id',
    component: comingPage,
    meta: { title: '新闻列表', keepAlive: true, auth: false },
  },
  {
    name: 'previewNewsDetail',
    path: '/preview/newsDetail/:id',
    component: comingPage,
    meta: { title: '新闻详情', auth: false },
  },
  {
    name: 'previewSubject',
    path: '/preview/subject/list',
    component: comingPage,
    meta: { title: '专题', auth: false },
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
    meta: { title: '课程', auth: false },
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
