import type { RouteRecordRaw } from 'vue-router'

const component = () => import('./DesignerPage.vue')

/** Where administrators make pages and components, at a computer. */
export const designerRoutes: RouteRecordRaw[] = [
  { name: 'designer', path: '/designer/:appID/:page', component },
  { name: 'comp-designer', path: '/comp-designer/:appID?/:page?', component },
]
