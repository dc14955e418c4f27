import type { RouteLocationNormalized } from 'vue-router'
import { whenFree } from '@/commons/http/whenFree'
import { showCardOfPage } from '@/commons/shell/weChatCard'
import { followLeading, pathAfterSignIn } from '@/commons/member/leadAway'
import { rootVm } from '@/commons/rootView'
import { keptHandOver } from '@/commons/items/handOver'
import { loadCode } from '@/commons/settings/lostCode'
import { loginRoutes } from '@/pages/login/routes'
import { store } from '@/store'
import { loadMemberSettings } from '@/store/login/memberSettings'
import { guardClassPages } from './classPages'
import { createClientRouter } from './createClientRouter'
import { refuseDoubleNames } from './doubleRoutes'
import { followNavigation } from './navigation'
import { loadPage } from './pageCode'

/** Pages of the sign-in area that a visitor must reach, beside those marked `auth: false`. */
const openToVisitors = new Set(['rencognition', 'recognitionLogin', 'qrScan'])

export const router = createClientRouter(loginRoutes, openAreas)

let areas: Promise<void> | undefined

/** All other pages. Whoever begins at the sign-in has them once they need one. */
export function openAreas() {
  areas ??= loadCode(() => import('./areas')).then(({ areaRoutes }) => {
    refuseDoubleNames([...loginRoutes, ...areaRoutes])
    for (const route of areaRoutes) router.addRoute(route)
  })
  // The next one who needs them tries again.
  areas.catch(() => (areas = undefined))
  return areas
}

followNavigation(router)

/** An address that was typed, or comes from the browser's history. */
router.beforeEach(async ({ matched, path, query, hash }) => {
  if (matched.length) return true
  await openAreas()
  return { path, query, hash, replace: true }
})

router.beforeEach(followLeading)

/** A scanned class code signs in by itself; only a hand-over with `autoPath` counts on the stored sign-in. */
const restoresSignIn = ({ name, query }: RouteLocationNormalized) =>
  name !== 'qrScan' || Boolean(query.autoPath)

const isOpenToVisitors = ({ meta, name }: RouteLocationNormalized) =>
  meta.auth === false || openToVisitors.has(String(name))
/** They read of the company what they need by themselves. */
const isSignInPage = (to: RouteLocationNormalized) => loginRoutes.some(({ name }) => name === to.name)

/** A client that starts on another page than the home page knows the company's settings and rules there too. */
async function loadSettings(to: RouteLocationNormalized) {
  await loadMemberSettings()
  // Who the member is says more about what the page reads.
  to.meta.asksAhead?.(to)
  if (to.path !== '/home') whenFree(() => store.dispatch('getSettingConfig'))
}

let isFirstEntry = true

router.beforeEach(async (to, from) => {
  if (isFirstEntry) {
    isFirstEntry = false
    if (restoresSignIn(to)) rootVm.getLoginRecord()
    if (store.state.login.isLogin || (isOpenToVisitors(to) && !isSignInPage(to))) await loadSettings(to)
  }
  if (isOpenToVisitors(to) || store.state.login.isLogin) return true
  // Only of the page that the client starts on is this the entry.
  const state = from.matched.length ? undefined : keptHandOver()
  return { name: 'login', query: { redirect: pathAfterSignIn(to) }, state }
})

guardClassPages(router)

/** The router itself would not know what to do about code that is lost. */
router.beforeEach(async (to, from) => void (await loadPage(to, from)))

let servesLibraries = false
/** Outside libraries may run in every page but the sign-in, which stays light without what they call. */
router.beforeResolve(async ({ name }) => {
  if (servesLibraries || name === 'login') return
  rootVm.xssFilter = (await loadCode(() => import('@/commons/texts/htmlFilter'))).xssFilter
  servesLibraries = true
  whenFree(() => import('@/commons/hostModules'))
})

router.afterEach(to => {
  for (const { meta } of to.matched) if (meta.keptAs) store.commit('ADD_KEEP_ROUTE', meta.keptAs)
  showCardOfPage()
})
