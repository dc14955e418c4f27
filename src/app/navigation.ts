import { shallowRef } from 'vue'
import {
  isNavigationFailure,
  NavigationFailureType,
  type RouteLocationNormalized,
  type Router,
} from 'vue-router'
import { checkOnlineUpdate } from '@/commons/settings/appUpdate'
import { haveCode, isCodeGone, isServerThere, missCode } from '@/commons/settings/lostCode'
import { isPageUnderWay } from '@/commons/feedback/opening'
import { t } from '@/commons/texts/i18n'
import { toast } from '@/commons/feedback/toast'
import { store } from '@/store'

/** The path of the first page while it cannot be shown. */
export const missingPage = shallowRef('')

const patience = 300

/** Starts the client anew on another page, with the way back as it is. */
function startAt({ fullPath }: RouteLocationNormalized, from: RouteLocationNormalized) {
  const position = (history.state?.position ?? 0) + 1
  if (location.hash !== `#${fullPath}`)
    history.pushState({ back: from.fullPath, current: fullPath, position }, '', `#${fullPath}`)
  location.reload()
}

/** Tells the member about a page that is long in coming, or does not come at all. */
export function followNavigation(router: Router) {
  let timer: ReturnType<typeof setTimeout>
  let isMasked = false
  let lostCode: unknown
  addEventListener('vite:preloadError', ({ payload }) => (lostCode = payload))

  function unmask() {
    clearTimeout(timer)
    if (isMasked) store.commit('UNMASK')
    isMasked = false
  }

  function arrive() {
    unmask()
    isPageUnderWay.value = false
  }

  router.beforeEach((_, from) => {
    unmask()
    isPageUnderWay.value = true
    // The first page has the start picture.
    if (!from.matched.length) return
    timer = setTimeout(() => {
      isMasked = true
      store.commit('MASK')
    }, patience)
  })

  router.beforeEach(async (to, from) => {
    // Without the server, pages whose code is there still open.
    if (!isCodeGone() || !(await isServerThere())) return true
    startAt(to, from)
    // A refusal would lead a way back forward again.
    return new Promise<never>(() => undefined)
  })

  router.afterEach((to, _from, failure) => {
    missingPage.value = ''
    if (!failure) haveCode(to.name)
    // Another way was taken meanwhile, and that one is still followed.
    if (!isNavigationFailure(failure, NavigationFailureType.cancelled)) arrive()
  })

  // The code of a page does not come without a network, nor after a newer release has taken its files' place.
  router.onError((error, to, from) => {
    arrive()
    console.log('page:', error)
    if (error === lostCode)
      void missCode(to.name).then(
        () => isCodeGone() && router.currentRoute.value === from && startAt(to, from),
      )
    if (from.matched.length)
      toast(t(navigator.onLine ? 'lkh.client.status.loadError' : 'lkh.client.status.notWifi'))
    else missingPage.value = to.fullPath
    checkOnlineUpdate().catch(() => undefined)
  })
}
