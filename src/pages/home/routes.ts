import type { RouteLocationNormalized, RouteRecordRaw } from 'vue-router'
import { takePreview } from '@/commons/member/previewSignIn'
import { rootVm } from '@/commons/rootView'
import { comingPage } from '@/components/coming/comingPage'
import { openOutside } from './openOutside'
import { enterHome } from './start/homeEntry'
import { askForHomeChoice } from './start/resolveHomeConfig'

/** Why something does not open. It takes the place of the page that was refused. */
const errorPage: RouteRecordRaw = {
  name: 'errorPage',
  path: '/errorPage',
  component: () => import('./TheError.vue'),
  meta: { auth: false },
}

const jumpOut: RouteRecordRaw = {
  name: 'jumpOut-address',
  path: '/jumpOut/:address',
  component: () => import('./HomeJumpOut.vue'),
  beforeEnter: openOutside,
  meta: { auth: false },
}

/** As a tab it names no sub-site: it is the one whose tabs are shown. */
const needsSite = ({ query }: RouteLocationNormalized) =>
  Boolean(query.id || rootVm.$store.state.home.homeSelectConfigId) || '/home'

/** The home opens signed out too; its tab pages, which other areas bring along, do not. */
export const homeRoutes = (...tabs: RouteRecordRaw[]): RouteRecordRaw[] => [
  errorPage,
  jumpOut,
  { name: 'homeTransfer', path: '/homeTransfer', redirect: '/home' },
  { name: 'qrScan', path: '/qrScan', component: () => import('./scan/QrScanPage.vue') },
  {
    path: '/home',
    component: () => import('./HomeShell.vue'),
    // Its tab pages stand as they were when the member comes back from what they led to.
    meta: { keptAs: 'homeView' },
    children: [
      {
        name: 'home-index',
        path: '',
        component: () => import('./HomeIndex.vue'),
        beforeEnter: enterHome,
        meta: { auth: false, asksAhead: askForHomeChoice },
      },
      {
        name: 'home-discovery',
        path: 'discovery',
        component: () => import('./HomeJumpOut.vue'),
        meta: { title: 'lkh.client.home.discovery', auth: false },
      },
      {
        name: 'home-outside',
        path: 'jumpOut/:address',
        component: () => import('./HomeJumpOut.vue'),
        meta: { auth: false },
      },
      {
        name: 'home-center',
        path: 'center',
        component: () => import('./center/HomeCenter.vue'),
        beforeEnter: takePreview,
        meta: { title: 'lkh.client.center.title', auth: false },
      },
      ...tabs,
      {
        name: 'business-home',
        path: '/business-home',
        component: () => import('./business/BusinessHome.vue'),
        beforeEnter: [needsSite, takePreview],
        meta: { auth: false },
      },
      { name: 'home-tab', path: ':tab(.*)+', component: comingPage },
    ],
  },
]
