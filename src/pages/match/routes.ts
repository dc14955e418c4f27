import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

/** Competitions as a tab of the home. */
export const matchTab: RouteRecordRaw = {
  name: 'home-match',
  path: 'match/index',
  component: comingPage,
  meta: { title: 'lkh.1065676' },
}

export const matchRoutes: RouteRecordRaw[] = [
  { name: 'match-index', path: '/match/index', component: comingPage, meta: { title: 'lkh.1065676' } },
  {
    name: 'match-detail',
    path: '/match/detail/:id',
    component: comingPage,
    meta: { title: 'lkh.1065676' },
  },
  {
    name: 'match-worksDetail',
    path: '/match/worksDetail/:id',
    component: comingPage,
    meta: { title: 'lkh.1065676' },
  },
]
