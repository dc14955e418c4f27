import type { RouteRecordRaw } from 'vue-router'
import { wrongBook } from '@/store/practice/names'
import { enterPractice } from './enterPractice'

export const practiceRoutes: RouteRecordRaw[] = [
  {
    name: 'exam-practice',
    path: '/exam/practice/index',
    component: () => import('./PracticeIndex.vue'),
    meta: { isWrite: true },
  },
  {
    name: wrongBook,
    path: '/exam/practice/wrong',
    component: () => import('./PracticeWrong.vue'),
    meta: { isWrite: true },
  },
  {
    name: 'exam-practice-write',
    path: '/exam/practice/write/:from/:id/:type',
    component: () => import('./PracticeWrite.vue'),
    beforeEnter: enterPractice,
  },
  {
    name: 'exam-practice-result',
    path: '/exam/practice/result/:from/:qId/:uId',
    component: () => import('./PracticeDashboard.vue'),
  },
]
