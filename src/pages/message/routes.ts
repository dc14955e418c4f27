/*
 * Maps the addresses of the message pages to views that load when they are first visited. Other
 * code relies on these spellings: goWorkDetails opens workDetails by name, and approvalHandle
 * falls back to the path /agency.
 */
import type { RouteRecordRaw } from 'vue-router'

/** What the platform tells the member, what waits for them, and homework. */
export const messageRoutes: RouteRecordRaw[] = [
  {
    name: 'HomeMessage',
    path: '/message',
    component: () => import('./MessageIndex.vue'),
    meta: { keptAs: 'HomeMessage' },
  },
  { name: 'notice', path: '/notice', component: () => import('./NoticeList.vue') },
  { name: 'my', path: '/my', component: () => import('./MentionList.vue') },
  {
    name: 'agency',
    path: '/agency',
    component: () => import('./todo/TodoPage.vue'),
    meta: { keptAs: 'agency' },
  },
  {
    name: 'message-details-id',
    path: '/message/details/:id',
    component: () => import('./NoticeDetails.vue'),
  },
  {
    name: 'workDetails',
    path: '/workDetails/:id/:taskId',
    // The path requires both parameters, so goWorkDetails sends the word null where a work has no
    // task.
    component: () => import('./homework/WorkDetails.vue'),
    meta: { record: ['id', 'taskId'] },
  },
  { name: 'workEdit', path: '/workEdit/:taskId/:from?', component: () => import('./homework/WorkEdit.vue') },
  { name: 'HomeWorkScore', path: '/workScore/:id', component: () => import('./homework/WorkScore.vue') },
]
