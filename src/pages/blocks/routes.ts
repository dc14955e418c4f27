import type { RouteRecordRaw } from 'vue-router'

/** The shared building blocks in all their states; in the development build only. */
export const blocksRoutes: RouteRecordRaw = {
  name: 'blocks',
  path: '/blocks/:block?',
  component: () => import('./BlocksPage.vue'),
  meta: { auth: false, keptAs: 'BlocksPage' },
}
