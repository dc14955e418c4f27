/*
 * Routes of the documents: the tab in the home, the list, the detail pages, and the upload form
 * with the pages that choose its parts. Components load when their route is visited. A document's
 * page has a guard in front of it, which may send the member to another route.
 */
import type { RouteRecordRaw } from 'vue-router'
import { loadCode } from '@/commons/settings/lostCode'

/** The documents as a tab of the home. */
export const knowledgeTab: RouteRecordRaw = {
  name: 'home-knowledge',
  path: 'knowledge',
  // The path has no leading slash, so it is nested under the path of its parent route.
  component: () => import('./list/KnowledgeIndexList.vue'),
}

/** The first route name is spelt as other areas push it. */
export const knowledgeRouter = (): RouteRecordRaw[] => [
  {
    name: 'konwledge',
    path: '/knowledge',
    component: () => import('./list/KnowledgeList.vue'),
    meta: { keptAs: 'KnowledgeList' },
  },
  {
    name: 'knowledge-detail-index',
    path: '/knowledge/detail/:id',
    component: () => import('./detail/KnowledgePage.vue'),
    // The guard's own code is loaded on entry too. Vue Router calls `beforeEnter` when the route
    // is entered, not when only the id changes while it is open.
    beforeEnter: async (to, from) =>
      (await loadCode(() => import('./detail/enterDocument'))).enterDocument(to, from),
    meta: { content: 'pdf' },
  },
  {
    name: 'knowledge-url',
    path: '/knowledgeUrl',
    // `enterDocument` redirects web packages here with `id`, `resourceId` and `name` in the query,
    // so the route's name and these keys must match on both sides.
    component: () => import('./detail/PackagePage.vue'),
    meta: { record: ['id', 'resourceId'] },
  },
  {
    name: 'add-knowledge',
    path: '/knowledge/add-knowledge',
    component: () => import('./upload/UploadForm.vue'),
    meta: { keptAs: 'AddKnowledge' },
  },
  {
    name: 'select-knowledge-category',
    path: '/knowledge/select-knowledge-category',
    component: () => import('./upload/SelectCategory.vue'),
    meta: { isChoice: true },
  },
  {
    name: 'select-knowledge-tags',
    path: '/knowledge/select-knowledge-tags',
    component: () => import('./upload/SelectTags.vue'),
    meta: { isChoice: true },
  },
  {
    name: 'select-knowledge-description',
    path: '/knowledge/select-knowledge-description',
    component: () => import('./upload/DescriptionPage.vue'),
    meta: { isChoice: true },
  },
  {
    name: 'knowledgeCustomTag',
    path: '/knowledge/knowledge-custom-tag',
    component: () => import('./upload/NewTag.vue'),
  },
]
