import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

/** Surveys and classes as tabs of the home. */
export const activityTabs: RouteRecordRaw[] = [
  { name: 'home-research', path: 'research', component: comingPage, meta: { title: 'lkh.105051' } },
  { name: 'home-classlist', path: 'classlist', component: comingPage, meta: { title: 'lkh.105076' } },
]

export const activityRoutes: RouteRecordRaw[] = [
  { name: 'activity', path: '/activity', component: comingPage },
  {
    name: 'activity-research-list',
    path: '/activity/research',
    component: comingPage,
    meta: { title: 'lkh.105051' },
  },
  {
    name: 'activity-research',
    path: '/activity/research/:type/:id/:businessId',
    component: comingPage,
    meta: { title: 'lkh.105051' },
  },
  {
    name: 'activity-classes-list',
    path: '/activity/classes/list',
    alias: '/classlist',
    component: comingPage,
    meta: { title: 'lkh.105076' },
  },
]
