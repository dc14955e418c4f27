import type { RouteRecordRaw } from 'vue-router'

const component = () => import('./DesignerPage.vue')

/** The designers for pages and components, for administrators on desktop computers. */
export const designerRoutes: RouteRecordRaw[] = [
  { name: 'designer', path: '/designer/:appID/:page', component },
  { name: 'comp-designer', path: '/comp-designer/:appID?/:page?', component },
]
