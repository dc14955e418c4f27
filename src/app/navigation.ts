import { shallowRef } from 'vue'
import { isNavigationFailure, NavigationFailureType, type Router } from 'vue-router'
import { isPageUnderWay } from '@/commons/feedback/opening'
import { t } from '@/commons/texts/i18n'
import { toast } from '@/commons/feedback/toast'
import { store } from '@/store'

/** The path of the first page, if it could not be opened. */
export const missingPage = shallowRef('')

const patience = 300

/** Shows the loader if a page takes long to open, and a message if it fails. */
export function followNavigation(router: Router) {
  let timer: ReturnType<typeof setTimeout>
  let isMasked = false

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
    // The first page has the start picture instead.
    if (!from.matched.length) return
    timer = setTimeout(() => {
      isMasked = true
      store.commit('MASK')
    }, patience)
  })

  router.afterEach((_to, _from, failure) => {
    missingPage.value = ''
    // A cancelled navigation was replaced by another one, which is still running.
    if (!isNavigationFailure(failure, NavigationFailureType.cancelled)) arrive()
  })

  router.onError((error, to, from) => {
    arrive()
    console.log('page:', error)
    if (from.matched.length)
      toast(t(navigator.onLine ? 'lkh.client.status.loadError' : 'lkh.client.status.notWifi'))
    else missingPage.value = to.fullPath
  })
}
