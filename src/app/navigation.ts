import { shallowRef } from 'vue'
import { isNavigationFailure, NavigationFailureType, type Router } from 'vue-router'
import { checkOnlineUpdate } from '@/commons/settings/appUpdate'
import { t } from '@/commons/texts/i18n'
import { toast } from '@/commons/feedback/toast'
import { store } from '@/store'

/** The path of the first page while it cannot be shown. */
export const missingPage = shallowRef('')

const patience = 300

/** Tells the member about a page that is long in coming, or does not come at all. */
export function followNavigation(router: Router) {
  let timer: ReturnType<typeof setTimeout>
  let isMasked = false

  function arrive() {
    clearTimeout(timer)
    if (isMasked) store.commit('UNMASK')
    isMasked = false
  }

  router.beforeEach((_, from) => {
    arrive()
    // The first page has the start picture.
    if (!from.matched.length) return
    timer = setTimeout(() => {
      isMasked = true
      store.commit('MASK')
    }, patience)
  })

  router.afterEach((_to, _from, failure) => {
    missingPage.value = ''
    // Another way was taken meanwhile, and that one is still followed.
    if (!isNavigationFailure(failure, NavigationFailureType.cancelled)) arrive()
  })

  // The code of a page does not come without a network, nor after a newer release has taken its files' place.
  router.onError((error, to, from) => {
    arrive()
    console.log('page:', error)
    if (from.matched.length)
      toast(t(navigator.onLine ? 'lkh.client.status.loadError' : 'lkh.client.status.notWifi'))
    else missingPage.value = to.fullPath
    checkOnlineUpdate().catch(() => undefined)
  })
}
