import type { RouteRecordRaw } from 'vue-router'

const component = () => import('./NewsList.vue')
const title = 'lkh.client.title.news'
const meta = { title, auth: false }

/** The parameter `moduleUniqeId` is spelt as the links have it. */
export const newsRoutes: RouteRecordRaw[] = [
  {
    name: 'news',
    path: '/news/:id/:typeFlag/:moduleUniqeId',
    component,
    meta: { ...meta, keptAs: 'NewsList' },
  },
  {
    name: 'business-news',
    path: '/business-news/:id/:typeFlag/:moduleUniqeId',
    component,
    // A sub-site's news are for members.
    meta: { title, keptAs: 'NewsList' },
  },
]

/** The same as a tab of the home. */
export const newsTab: RouteRecordRaw = { name: 'home-news', path: 'new', component, meta }
