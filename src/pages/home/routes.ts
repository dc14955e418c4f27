import type { RouteRecordRaw } from 'vue-router'
import { profileTab } from '@/pages/profile/routes'
import { comingPage } from '@/components/coming/comingPage'
import { enterHome } from './start/homeEntry'

/** The home opens signed out too; its tab pages do not. */
export const homeRoutes: RouteRecordRaw[] = [
  { path: '/', redirect: '/home' },
  {
    path: '/home',
    component: () => import('./HomeShell.vue'),
    children: [
      {
        name: 'home-index',
        path: '',
        component: () => import('./HomeIndex.vue'),
        beforeEnter: enterHome,
        meta: { auth: false },
      },
      {
        name: 'home-discovery',
        path: 'discovery',
        component: comingPage,
        meta: { title: 'lkh.client.home.discovery' },
      },
      profileTab,
      { name: 'business-home', path: '/business-home', component: comingPage },
      { name: 'home-tab', path: ':tab(.*)+', component: comingPage },
    ],
  },
]
