/*
 * Declares the practice pages, where a guard on the answering page reads the route meta that the
 * two lists set. Its component is fetched once that guard has let the navigation through.
 */
import type { RouteRecordRaw } from 'vue-router'
import { practicePages } from '@/store/practice/names'
import { enterPractice } from './enterPractice'

export const practiceRoutes: RouteRecordRaw[] = [
  {
    name: practicePages.list,
    path: '/exam/practice/index',
    // With isWrite in its meta, a step from here to the answering page waits for the practice to
    // load; from routes without it the guard passes at once.
    component: () => import('./PracticeIndex.vue'),
    meta: { isWrite: true },
  },
  {
    name: practicePages.wrong,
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
