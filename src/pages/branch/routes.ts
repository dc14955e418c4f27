import type { RouteRecordRaw } from 'vue-router'

const branchList = () => import('./BranchList.vue')

/** The pages of sub-sites, and the lists behind the blocks of their homes. */
export const branchRoutes: RouteRecordRaw[] = [
  {
    name: 'branch-list',
    path: '/branchList/:branchId/:pageId',
    component: branchList,
    meta: { keptAs: 'BranchList', auth: false },
  },
  {
    name: 'branchShowMore',
    path: '/branchShowMore',
    component: () => import('./BranchSHowMore.vue'),
    meta: { keptAs: 'BranchSHowMore', auth: false },
  },
  {
    name: 'recommendList',
    path: '/recommendList',
    component: () => import('./RecommendList.vue'),
    meta: { title: 'lkh.104534', auth: false },
  },
]

/** The same page as a tab of the home. */
export const branchTab: RouteRecordRaw = {
  name: 'home-branch-list',
  path: 'branchList/:branchId/:pageId',
  component: branchList,
  meta: { auth: false },
}
