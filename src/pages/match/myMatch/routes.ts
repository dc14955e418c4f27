/*
 * Lists the profile routes for a member's competitions, works and judging, which `matchRoutes`
 * spreads into its own list. Each page loads on its first visit.
 */
import type { RouteRecordRaw } from 'vue-router'

/** What members enter in competitions, and mark as judges. */
export const myMatchRoutes: RouteRecordRaw[] = [
  { name: 'profile-mymatch', path: '/profile/mymatch', component: () => import('./MyMatch.vue') },
  {
    name: 'profile-myjudges',
    path: '/profile/myjudges',
    component: () => import('./MyJudges.vue'),
    meta: { keptAs: 'ProfileJudgesMyJudges' },
  },
  { name: 'profile-myworks', path: '/profile/myworks', component: () => import('./MyWorks.vue') },
  { name: 'profile-matchlist', path: '/profile/matchlist', component: () => import('./MyCompetitions.vue') },
  { name: 'profile-editworks', path: '/profile/editworks/:id', component: () => import('./EditWorks.vue') },
  {
    name: 'profile-scoretab',
    path: '/profile/scoretab/:id/:tabId/:processWorksId/:judgesOnce',
    component: () => import('./ScoreTab.vue'),
  },
  {
    name: 'profile-scorenum',
    path: '/profile/scorenum/:businessId/:type/:judgesOnce',
    // `useMarking` reads `judgesOnce` from the route and compares it with the text "true", so the
    // parameter has to keep its name in the path.
    component: () => import('./ScoreNum.vue'),
  },
]
