import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

export const studyTaskRoutes: RouteRecordRaw[] = [
  {
    name: 'taskTodo',
    path: '/task/todo',
    component: comingPage,
    meta: { title: 'lkh.104377', auth: false, keepAlive: true },
  },
  {
    name: 'taskStudy',
    path: '/task/study',
    component: comingPage,
    meta: { title: 'lkh.subject.110622', auth: false, keepAlive: true },
  },
  {
    name: 'profile-mytasks',
    path: '/profile/mytasks',
    component: comingPage,
    meta: { title: 'lkh.subject.110622' },
  },
]
