/*
 * The download centre and the offline page, loaded on demand; only the centre has a keptAs name.
 */
import type { RouteRecordRaw } from 'vue-router'

export const downloadRoutes: RouteRecordRaw[] = [
  {
    name: 'profile-download',
    path: '/profile/download',
    component: () => import('./DownloadCentre.vue'),
    meta: { keptAs: 'DownloadCentre' },
  },
  {
    name: 'profile-offline',
    path: '/profile/offline',
    component: () => import('./offline/OfflinePage.vue'),
  },
]
