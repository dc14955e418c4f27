/*
 * Describes the route of the examples page, whose component is loaded when first visited.
 */
import type { RouteRecordRaw } from 'vue-router'

/** In the development build only. */
export const exampleRoutes: RouteRecordRaw = {
  name: 'examples',
  path: '/examples',
  component: () => import('./ExamplesPage.vue'),
  meta: { title: 'lkh.client.title.examples', auth: false },
}
