import type { RouteRecordRaw } from 'vue-router'

const component = () => import('./PaasPage.vue')
const meta = { keptAs: 'PaasPage', record: 'address' } as const

/** Pages that companies configured: by their id, as the designer links to them, and under a name of their own. */
export const paasRoutes: RouteRecordRaw[] = [
  { name: 'paasrend', path: '/paasrend/:appID', component, meta },
  { name: 'website', path: '/website/:appID/:page?', component, meta },
  { name: 'website-alias', path: '/website-alias/:pathMatch(.*)', component, meta },
  { name: 'flowform', path: '/workflow/flowform', component, meta },
  { name: 'app-data-error', path: '/app-data-error', component: () => import('./DataErrorPage.vue') },
]

/** What configured pages cost; for developers and the benchmark. */
export const paasTwinRoute: RouteRecordRaw = {
  name: 'paas-twin',
  path: '/paas-twin',
  component: () => import('./twin/TwinPage.vue'),
  meta: { auth: false },
}
