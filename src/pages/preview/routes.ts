import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

export const previewRoutes: RouteRecordRaw[] = [
  {
    name: 'previewNews',
    path: '/preview/news/:id',
    component: () => import('./PreviewNews.vue'),
    meta: { title: 'lkh.client.title.newsList', keptAs: 'NewsList', auth: false },
  },
  {
    name: 'previewSubject',
    path: '/preview/subject/list',
    component: comingPage,
    meta: { title: 'lkh.105075', auth: false },
  },
  {
    name: 'previewCourse',
    path: '/preview/course/list',
    component: comingPage,
    meta: { title: 'lkh.105055', auth: false },
  },
]
