import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'
import { directorRoutes } from './director/routes'

export const centerRoutes: RouteRecordRaw[] = [
  ...directorRoutes,
  {
    name: 'directorLearningPackageDetail',
    path: '/center/director/learning-package-detail',
    component: comingPage,
  },
  {
    name: 'directorSendLearningPackage',
    path: '/center/director/send-learning-package',
    component: comingPage,
  },
  { name: 'profile-myApproval-detail', path: '/profile/myApproval/:id', component: comingPage },
  { name: 'center-class-report', path: '/center/class-report/:id', component: comingPage },
  { name: 'center-position-audit', path: '/center/position-audit/:id', component: comingPage },
]
