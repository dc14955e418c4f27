import type { RouteRecordRaw } from 'vue-router'

/** What administrators wrote for everybody, and what members write back to them. */
export const articleRoutes: RouteRecordRaw[] = [
  {
    name: 'newDetails',
    path: '/newDetails/:id',
    component: () => import('./NewsDetails.vue'),
    meta: { auth: false },
  },
  // The same before it is published.
  {
    name: 'previewNewsDetail',
    path: '/preview/newsDetail/:id',
    component: () => import('./NewsDetails.vue'),
    meta: { auth: false },
  },
  {
    name: 'HomeArticleTemplate',
    path: '/advertArticle/:id',
    component: () => import('./AdvertArticle.vue'),
    meta: { auth: false },
  },
  { name: 'feedback', path: '/feedback', component: () => import('./FeedbackPage.vue') },
]
