/*
 * The addresses of the live pages, each bound to a component that is fetched only when its route
 * is visited. `liveTabs` has relative paths and so needs a parent route, while `liveRoutes` stands
 * by itself with absolute ones. Where a page needs more than its path parameters, a `props`
 * function reads the query too, so components get plain props and need not know the address.
 */
import type { RouteLocationNormalized, RouteRecordRaw } from 'vue-router'
import { pathAfterSignIn } from '@/commons/member/leadAway'
import { store } from '@/store'

/** Guests come into a room without an account; members sign in first. */
const guestsOrMembers = (to: RouteLocationNormalized) =>
  to.query.shareFrom === 'outside' ||
  store.state.login.isLogin || { name: 'login', query: { redirect: pathAfterSignIn(to) } }

/** What a live's page is told by its address. */
const liveOf = ({ name, params, query }: RouteLocationNormalized) => ({
  id: params.id,
  isOwn: name === 'activity-genseeQN',
  isGuest: query.shareFrom === 'outside',
  type: query.type,
  businessId: query.businessId,
  branchId: query.branchId,
  index: query.index,
})

/** Pages that the home also shows as tabs. */
export const liveTabs: RouteRecordRaw[] = [
  {
    name: 'home-live',
    path: 'live',
    component: () => import('./index/LiveIndex.vue'),
    meta: { title: 'lkh.105059' },
  },
  {
    name: 'home-gensee',
    path: 'gensee/:tab?',
    component: () => import('./list/GenseeList.vue'),
    meta: { title: 'lkh.105059' },
  },
]

export const liveRoutes: RouteRecordRaw[] = [
  {
    name: 'activity-gensee-list',
    path: '/activity/gensee',
    component: () => import('./list/GenseeList.vue'),
    meta: { keptAs: 'GenseeList' },
  },
  {
    name: 'live-index',
    path: '/live',
    component: () => import('./index/LiveIndex.vue'),
    meta: { keptAs: 'LiveIndex' },
  },

  {
    name: 'activity-gensee',
    path: '/activity/gensee/:id',
    // Shares its component with `activity-genseeQN` below; `liveOf` tells the two apart by the
    // route's name, so renaming either route changes what `isOwn` says.
    component: () => import('./room/LivePage.vue'),
    props: liveOf,
  },
  {
    name: 'activity-genseeQN',
    path: '/activity/genseeQN/:id',
    // The guard lets in guests with `shareFrom=outside` and signed-in members, and sends others to
    // the login with the way back. Vue Router runs `beforeEnter` only on coming from another
    // route, not when just the id or the query changes.
    component: () => import('./room/LivePage.vue'),
    props: liveOf,
    meta: { auth: false },
    beforeEnter: guestsOrMembers,
  },
  {
    name: 'gensee-share',
    path: '/activity/gensee-share/:id?',
    component: () => import('./guests/GenseeShare.vue'),
    props: ({ params, query }) => ({
      id: params.id ?? '',
      joinId: query.joinId ?? '',
      isGuest: query.shareFrom === 'outside',
    }),
    meta: { auth: false },
  },
  {
    name: 'gensee-transfer',
    path: '/activity/gensee-transfer/:id',
    // Vue Router keeps the query when the redirect names none, so `shareFrom=outside` survives and
    // the target's guard still sees a guest.
    redirect: ({ params }) => `/activity/genseeQN/${String(params.id)}`,
  },
  {
    name: 'activity-live-introduce',
    path: '/activity/live-introduce/:id',
    component: () => import('./vhall/VhallIntroduction.vue'),
    props: true,
  },
  {
    name: 'activity-vhall',
    path: '/activity/vhall/:id',
    component: () => import('./vhall/VhallLive.vue'),
    props: true,
  },
  {
    name: 'activity-vhall-error',
    path: '/activity/vhall-error/:status?',
    component: () => import('./vhall/VhallLiveErrorPage.vue'),
    props: true,
  },

  {
    name: 'live-create',
    path: '/live/create/:type?/:id?',
    component: () => import('./give/CreateGensee.vue'),
    // `/live/create/edit/7` gives id "7" and `isEdit` true; with any other type, or none, `isEdit`
    // is false.
    props: ({ params }) => ({ id: params.id, isEdit: params.type === 'edit' }),
  },
  { name: 'live-apply', path: '/live/apply', component: () => import('./give/LiveApply.vue') },
  {
    name: 'live-apply-page',
    path: '/live/apply/:applyMethod',
    component: () => import('./give/ApplyLiveMain.vue'),
    // `liveId` comes from the query, not the path: `/live/apply/x?id=7` gives applyMethod "x" and
    // liveId "7".
    props: ({ params, query }) => ({
      applyMethod: params.applyMethod,
      liveId: query.id,
      title: query.title,
    }),
  },
  { name: 'live-manage', path: '/live/manage', component: () => import('./give/LiveManageList.vue') },
  {
    name: 'live-share',
    path: '/live/share/:liveId',
    component: () => import('./give/ShareLive.vue'),
    props: true,
  },
]
