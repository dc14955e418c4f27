/*
 * Maps the addresses of surveys and classes to pages whose code is fetched on first visit. Both
 * lists share one loader between their tab in the home and their own address, so a change to
 * either component shows in both.
 */
import type { RouteRecordRaw } from 'vue-router'

const surveys = () => import('./lists/ResearchList.vue')
const classes = () => import('./lists/ClassList.vue')

/** Surveys and classes as tabs of the home. */
export const activityTabs: RouteRecordRaw[] = [
  { name: 'home-research', path: 'research', component: surveys },
  { name: 'home-classlist', path: 'classlist', component: classes },
]

export const activityRoutes: RouteRecordRaw[] = [
  {
    name: 'activity',
    path: '/activity',
    component: () => import('./centre/ActivityCentre.vue'),
    meta: { keptAs: 'ActivityCentre' },
  },
  {
    name: 'activity-research-list',
    path: '/activity/research',
    component: surveys,
    meta: { keptAs: 'ActivityResearchResearchList' },
  },
  {
    name: 'activity-research',
    path: '/activity/research/:type(detail|answer|tranDetail|tranView)/:id/:businessId',
    // Only these four types match, the same as VisitType; an address with two segments, such as
    // /activity/research/7/0, falls to the link route below.
    component: () => import('./survey/SurveyPage.vue'),
    props: true,
  },
  {
    name: 'activity-research-link',
    path: '/activity/research/:id/:businessId',
    component: () => import('./survey/SurveyLink.vue'),
  },
  {
    name: 'activity-classes-list',
    path: '/activity/classes/list',
    alias: '/classlist',
    component: classes,
    meta: { keptAs: 'ActivityClassList' },
  },
]
