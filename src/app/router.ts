import { useDebounceFn } from '@vueuse/core'
import {
  createRouter,
  createWebHashHistory,
  type RouteLocationNormalized,
  type RouteLocationRaw,
} from 'vue-router'
import { whenFree } from '@/commons/http/whenFree'
import { showCardOfPage } from '@/commons/shell/weChatCard'
import { followLeading, pathAfterSignIn } from '@/commons/member/leadAway'
import { rootVm } from '@/commons/rootView'
import { keptHandOver } from '@/commons/items/handOver'
import { closeLayers, closeTopLayer, hasLayers } from '@/commons/feedback/wayBack'
import { loadCode } from '@/commons/settings/lostCode'
import { beforeStartingAnew } from '@/commons/settings/startAnew'
import { loginRoutes } from '@/pages/login/routes'
import { store } from '@/store'
import { loadMemberSettings } from '@/store/login/memberSettings'
import { guardClassPages } from './classPages'
import { refuseDoubleNames } from './doubleRoutes'
import { followNavigation } from './navigation'
import { loadPage } from './pageCode'

/** Pages of the sign-in area that a visitor must reach, beside those marked `auth: false`. */
const openToVisitors = new Set(['rencognition', 'recognitionLogin', 'qrScan'])

const places = createWebHashHistory()
const { listen } = places
/** Where the page that shows stands in the browser's history, until that is back there. */
let place: number | undefined
/** A page that was asked for and is not open yet, with what it is handed. */
let wanted: { way: 'push' | 'replace'; to: RouteLocationRaw } | undefined
/**
 * The way back closes what lies above the page, once that page has its place in the browser's history again, however often
 * it was taken meanwhile: what waits for the answer then leads on from there. No guard hears of it: they would take the
 * page for left.
 */
places.listen = follow =>
  listen((to, from, step) => {
    wanted = undefined
    if (place === undefined && (!step.delta || !hasLayers())) return follow(to, from, step)
    const isFirst = place === undefined
    place ??= history.state.position - step.delta
    if (history.state.position !== place) return void (isFirst ? returnToPlace() : returnOnceStill())
    place = undefined
    closeTopLayer()
  })
function returnToPlace() {
  if (place !== undefined) places.go(place - history.state.position)
}
/** Each of several steps that are on their way begins where the one before has ended: only one may be. */
const returnOnceStill = useDebounceFn(returnToPlace, 50)

export const router = createRouter({ history: places, routes: loginRoutes })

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

function isKnown(to: RouteLocationRaw) {
  try {
    return router.resolve(to).matched.length > 0
  } catch {
    // The router refuses names of pages that it does not have yet.
    return false
  }
}
for (const way of ['push', 'replace'] as const) {
  const go = router[way]
  router[way] = async to => {
    const asked = (wanted = { way, to })
    try {
      if (!isKnown(to)) await openAreas()
      return await go(to)
    } finally {
      if (wanted === asked) wanted = undefined
    }
  }
}

beforeStartingAnew(() => {
  if (!wanted || !isKnown(wanted.to)) return
  const { way, to } = wanted
  const { replace, state } = typeof to === 'string' ? {} : to
  places[replace ? 'replace' : way](router.resolve(to).fullPath, state)
  // The page may still arrive before the browser leaves this one, and would lie there twice.
  places.push = places.replace = () => undefined
})

/** An address that was typed, or comes from the browser's history. */
router.beforeEach(async ({ matched, path, query, hash }) => {
  if (matched.length) return true
  await openAreas()
  return { path, query, hash, replace: true }
})

router.beforeEach(followLeading)

/** Behind a page that was opened by its address lies the home. */
const { back, go } = router
router.back = () => {
  closeLayers()
  if (history.state?.back) back()
  else void router.replace('/home')
}
router.go = delta => {
  closeLayers()
  go(delta)
}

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

router.afterEach((to, _from, failure) => {
  if (!failure) place = wanted = undefined
  for (const { meta } of to.matched) if (meta.keptAs) store.commit('ADD_KEEP_ROUTE', meta.keptAs)
  showCardOfPage()
})
