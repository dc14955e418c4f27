import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

/** The route name is spelt as other areas push it. */
export const knowledgeRouter = (): RouteRecordRaw[] => [
  { name: 'konwledge', path: '/knowledge', component: comingPage, meta: { keepAlive: true } },
  {
    name: 'knowledge-detail-index',
    path: '/knowledge/detail/:id',
    component: comingPage,
    meta: { content: 'pdf', keepAlive: false },
  },
  { name: 'knowledge-url', path: '/knowledgeUrl', component: comingPage },
  {
    name: 'add-knowledge',
    path: '/knowledge/add-knowledge',
    component: comingPage,
    meta: { keepAlive: true },
  },
  {
    name: 'select-knowledge-category',
    path: '/knowledge/select-knowledge-category',
    component: comingPage,
    meta: { keepAlive: true },
  },
  {
    name: 'select-knowledge-tags',
    path: '/knowledge/select-knowledge-tags',
    component: comingPage,
    meta: { keepAlive: true },
  },
  {
    name: 'select-knowledge-description',
    path: '/knowledge/select-knowledge-description',
    component: comingPage,
    meta: { keepAlive: true },
  },
  {
    name: 'knowledgeCustomTag',
    path: '/knowledge/knowledge-custom-tag',
    component: comingPage,
    meta: { keepAlive: true },
  },
]
