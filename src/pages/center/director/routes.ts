import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

/** How a director's team learns, and what the director does about it. */
export const directorRoutes: RouteRecordRaw[] = [
  { name: 'learning-general-situation', path: '/center/director/progress', component: comingPage },
]
