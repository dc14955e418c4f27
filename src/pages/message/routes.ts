import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

/** What the platform tells the member, what waits for them, and homework. */
export const messageRoutes: RouteRecordRaw[] = [
  { name: 'HomeMessage', path: '/message', component: comingPage, meta: { title: 'lkh.101940' } },
  { name: 'notice', path: '/notice', component: comingPage, meta: { title: 'lkh.101802' } },
  { name: 'my', path: '/my', component: comingPage },
  { name: 'agency', path: '/agency', component: comingPage },
  {
    name: 'message-details-id',
    path: '/message/details/:id',
    component: comingPage,
    meta: { title: 'lkh.101875' },
  },
  { name: 'workDetails', path: '/workDetails/:id/:taskId', component: comingPage },
  { name: 'workEdit', path: '/workEdit/:taskId/:from?', component: comingPage },
  { name: 'HomeWorkScore', path: '/workScore/:id', component: comingPage },
]
