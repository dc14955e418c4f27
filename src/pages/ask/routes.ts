import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/pages/system/comingPage'

export const askRoutes: RouteRecordRaw[] = [
  { name: 'writeArticl', path: '/ask/write', component: comingPage },
]
