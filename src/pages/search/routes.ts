/*
 * Routes to the full search, which needs a kind in its path.
 */
import type { RouteRecordRaw } from 'vue-router'

export const searchRoutes: RouteRecordRaw[] = [
  {
    name: 'fullSearch',
    path: '/fullSearch/:kind',
    component: () => import('./FullSearch.vue'),
    meta: { keptAs: 'FullSearch' },
  },
]
