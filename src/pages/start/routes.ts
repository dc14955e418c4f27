import type { RouteRecordRaw } from 'vue-router'
import { hasShell } from '@/commons/shell/host'

/** What a member sees before the first page of the application. */
export const startRoutes: RouteRecordRaw[] = [
  { path: '/', redirect: () => (hasShell() ? '/pre' : '/home') },
  { name: 'pre', path: '/pre', component: () => import('./SplashExit.vue'), meta: { auth: false } },
  { name: 'startAD', path: '/startAD', component: () => import('./StartAD.vue'), meta: { auth: false } },
  { name: 'guide', path: '/guide', component: () => import('./GuidePage.vue'), meta: { auth: false } },
]
