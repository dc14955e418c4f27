import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/pages/system/comingPage'

export const studyTaskRoutes: RouteRecordRaw[] = [
  {
    name: 'taskTodo',
    path: '/task/todo',
    component: comingPage,
    meta: { title: '待办任务', auth: false, keepAlive: true },
  },
  {
    name: 'taskStudy',
    path: '/task/study',
    component: comingPage,
    meta: { title: '学习任务', auth: false, keepAlive: true },
  },
]
