/*
 * Lays the pages for learning packages under one common root, each loaded on its first visit. No
 * path has a parameter, so the address path alone does not tell which package is meant. Two
 * records name `id` in `meta.record`, and the list of packages has a `keptAs`.
 */
import type { RouteRecordRaw } from 'vue-router'

const root = '/center/director'

/** Learning packages: directors put them together, members study them. */
export const packageRoutes: RouteRecordRaw[] = [
  {
    name: 'directorLearningPackageDetail',
    path: `${root}/learning-package-detail`,
    component: () => import('./PackageDetail.vue'),
    meta: { record: ['id'] },
  },
  {
    name: 'learning-member-list',
    path: `${root}/package-learners`,
    component: () => import('./PackageLearners.vue'),
  },
  {
    name: 'directorPackages',
    path: `${root}/packages`,
    component: () => import('./OwnPackages.vue'),
    meta: { keptAs: 'OwnPackages' },
  },
  {
    name: 'directorSendLearningPackage',
    path: `${root}/send-learning-package`,
    component: () => import('./PackageEditor.vue'),
    meta: { record: ['id'] },
  },
  {
    name: 'directorLearningPackagePublish',
    path: `${root}/publish-package`,
    component: () => import('./PublishPackage.vue'),
  },
  {
    name: 'directorLearningPackageContent',
    path: `${root}/package-content`,
    component: () => import('./PackageContent.vue'),
  },
  {
    name: 'directorLearningPackageAddCourse',
    path: `${root}/package-content/add-studies`,
    // The longer path does not nest this page: the records form a flat list, so it takes the place
    // of the content page instead of showing inside it. The page for adding members relates to its
    // list likewise.
    component: () => import('./AddStudies.vue'),
  },
  {
    name: 'directorLearningPackageAddWork',
    path: `${root}/package-content/add-homework`,
    component: () => import('./AddHomework.vue'),
  },
  {
    name: 'directorLearningPackageMembers',
    path: `${root}/package-members`,
    component: () => import('./ChosenMembers.vue'),
  },
  {
    name: 'directorLearningPackageAddMembers',
    path: `${root}/package-members/add`,
    component: () => import('./AddMembers.vue'),
  },
]
