import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

export const askRoutes: RouteRecordRaw[] = [
  { name: 'writeArticl', path: '/ask/write', component: comingPage },
]
