/*
 * Maps the exam paths to their pages, each loaded through a dynamic import when its route is first
 * opened.
 */
import type { RouteRecordRaw } from 'vue-router'

const list = () => import('./ExamList.vue')

/** The exams as a tab of the home. */
export const examTab: RouteRecordRaw = {
  name: 'home-exam',
  path: 'exam',
  component: list,
  meta: { title: 'lkh.105054' },
}

/**
 * Other code navigates by these names: a paper that was handed in is replaced by 'exam-record',
 * and the way back to the details uses 'examBasic'. Both pass `id` as a parameter, while
 * examRecordId travels in the query, as the path has no place for it.
 */
export const examRoutes: RouteRecordRaw[] = [
  {
    name: 'activity-exam-list',
    path: '/activity/exam',
    component: list,
    meta: { keptAs: 'ActivityExamList' },
  },
  {
    name: 'examBasic',
    path: '/activity/basic/exam/:id',
    component: () => import('./ExamBasic.vue'),
  },
  {
    name: 'activity-exam',
    path: '/activity/exam/:type/:id',
    component: () => import('./paper/ExamPage.vue'),
    meta: { record: ['type', 'id', 'examRecordId'] },
  },
  {
    name: 'activity-apply-info',
    path: '/activity/exam-apply/:examId/:signId/:needAudit',
    component: () => import('./ApplyInfo.vue'),
  },
  {
    name: 'exam-markpaper',
    path: '/activity/exam-markpaper/:id/:item/:remark',
    component: () => import('./MarkPaper.vue'),
  },
  {
    name: 'exam-record',
    path: '/activity/exam-record/:id',
    component: () => import('./ExamRecord.vue'),
    meta: { record: ['examRecordId'] },
  },
]
