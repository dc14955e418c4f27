import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

/** What administrators wrote for everybody, and what members write back to them. */
export const articleRoutes: RouteRecordRaw[] = [
  { name: 'newDetails', path: '/newDetails/:id', component: comingPage, meta: { auth: false } },
  { name: 'HomeArticleTemplate', path: '/advertArticle/:id', component: comingPage, meta: { auth: false } },
  {
    name: 'feedback',
    path: '/feedback',
    component: comingPage,
    meta: { title: 'lkh.client.account.feedback' },
  },
]
