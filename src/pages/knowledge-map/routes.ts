/*
 * Gives the router the map's page, whose code loads when the route is entered.
 */
import type { RouteRecordRaw } from 'vue-router'

export const knowledgeMapRouter = (): RouteRecordRaw[] => [
  {
    name: 'knowledge-map',
    path: '/knowledge-map',
    component: () => import('./KnowledgeMap.vue'),
    meta: { title: 'lkh.client.home.map', keptAs: 'KnowledgeMap' },
  },
]
