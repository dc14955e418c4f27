/*
 * One route to reply to the comment named in its path.
 */
import type { RouteRecordRaw } from 'vue-router'

export const commentRoutes: RouteRecordRaw = {
  name: 'reply',
  path: '/comment/:commentId/reply',
  component: () => import('./ReplyPage.vue'),
}
