/*
 * Leads the paths for applying for, managing and sharing a live to one shared component, whatever
 * their parameters say.
 */
import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

export const liveManageRoutes: RouteRecordRaw[] = [
  { name: 'live-apply', path: '/live/apply', component: comingPage },
  { name: 'live-apply-page', path: '/live/apply/:applyMethod', component: comingPage },
  { name: 'live-manage', path: '/live/manage', component: comingPage },
  { name: 'live-share', path: '/live/share/:liveId', component: comingPage },
]
