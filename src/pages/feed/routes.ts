import type { RouteRecordRaw } from 'vue-router'

/** The recommendation feed, a tab of the home. */
export const feedTab: RouteRecordRaw = {
  name: 'home-recommend',
  path: 'recommend',
  component: () => import('./FeedPage.vue'),
  meta: { title: 'lkh.client.feed.recommended' },
}
