import { shallowRef } from 'vue'
import { createRouter, createWebHashHistory, type RouteLocationNormalized } from 'vue-router'
import { checkOnlineUpdate } from '@/commons/appUpdate'
import { t } from '@/commons/i18n'
import { rootVm } from '@/commons/rootView'
import { toast } from '@/commons/toast'
import { closeTopLayer } from '@/commons/wayBack'
import { store } from '@/store'
import { loadMemberSettings } from '@/store/login/memberSettings'
import { areaRoutes } from './areas'

/** Pages of the sign-in area that a visitor must reach, beside those marked `auth: false`. */
const openToVisitors = new Set(['rencognition', 'recognitionLogin', 'qrScan'])

export const router = createRouter({ history: createWebHashHistory(), routes: areaRoutes })

/** Behind a page that was opened by its address lies the home. */
const { back } = router
router.back = () => (history.state?.back ? back() : void router.replace('/home'))

/** A scanned class code signs in by itself; only a hand-over with `autoPath` counts on the stored sign-in. */
const restoresSignIn = ({ name, query }: RouteLocationNormalized) =>
  name !== 'qrScan' || Boolean(query.autoPath)

/** A client that starts on another page than the home page knows the company's rules there too. */
async function loadMember({ path }: RouteLocationNormalized) {
  await loadMemberSettings()
  const id = rootVm.global.currentUser?.rootOrganization?.id
  if (!path.startsWith('/home')) store.dispatch('getSettingConfig', { id })
}

/** The page's place in the browser's history, which has changed already when somebody goes back. */
let place: unknown
router.beforeEach(() => history.state?.position === place || !closeTopLayer())

let isFirstEntry = true

router.beforeEach(async to => {
  if (isFirstEntry) {
    isFirstEntry = false
    if (restoresSignIn(to)) rootVm.getLoginRecord()
    if (store.state.login.isLogin) await loadMember(to)
  }
  const isOpen = to.meta.auth === false || openToVisitors.has(String(to.name))
  if (isOpen || store.state.login.isLogin) return true
  return { name: 'login', query: { redirect: to.fullPath }, replace: true }
})

/** The path of the first page while it cannot be shown. */
export const missingPage = shallowRef('')

// The code of a page does not come without a network, nor after a newer release has taken its files' place.
router.onError((error, to, from) => {
  console.log('page:', error)
  if (from.matched.length)
    toast(t(navigator.onLine ? 'lkh.client.status.loadError' : 'lkh.client.status.notWifi'))
  else missingPage.value = to.fullPath
  checkOnlineUpdate().catch(() => undefined)
})

router.afterEach((to, _, failure) => {
  if (!failure) place = history.state?.position
  missingPage.value = ''
  for (const { meta } of to.matched) if (meta.keptAs) store.commit('ADD_KEEP_ROUTE', meta.keptAs)
})
