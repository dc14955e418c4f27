/*
 * Declares one route that shows a news item by its id, with its component fetched on demand.
 */
import type { RouteRecordRaw } from 'vue-router'

export const previewRoutes: RouteRecordRaw[] = [
  {
    name: 'previewNews',
    path: '/preview/news/:id',
    component: () => import('./PreviewNews.vue'),
    meta: { title: 'lkh.client.title.newsList', keptAs: 'NewsList', auth: false },
  },
]
