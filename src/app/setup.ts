import { createApp } from 'vue'
import { checkOnlineUpdate } from '@/commons/settings/appUpdate'
import { createTables } from '@/commons/device/dbUtils'
import { followDownloads } from '@/commons/downloadManager'
import { startFontScaling } from '@/commons/settings/fontScale'
import { http } from '@/commons/http/client'
import { forgetAhead, takeAhead } from '@/commons/http/ahead'
import { addHttpDebounce } from '@/commons/http/deduplicate'
import { emptyResponseCache, installResponseCache } from '@/commons/http/responseCache'
import { whenFree } from '@/commons/http/whenFree'
import { catalogue } from '@/commons/texts/i18n'
import { followUnsent } from '@/commons/keeping/unsent'
import { checkConnectNetwork } from '@/commons/device/network'
import { watchOtherPages } from '@/commons/member/sameMember'
import { hasShell } from '@/commons/shell/host'
import { followKeyboard } from '@/commons/shell/keyboard'
import { currentSkin, dynamicCss } from '@/commons/settings/skins'
import { scrollToView } from '@/components/directives/focus'
import { store } from '@/store'
import App from './App.vue'
import { forgetFirstReads } from './firstPage'
import { createRootView } from './rootView'
import { router } from './router'
import { serveScriptHandlers } from './scriptHandlers'
import { watchServicing } from './servicing'
import { awaitSignIn, sendForMember, watchExpiredSignIn } from './signInGuards'
import { followShell } from './shellEvents'

/** Routes on which no password reminder may cover the page. */
const quietRoutes = ['login', 'home-index', 'qrScan', 'business-home']

function removeStartOverlay() {
  const overlay = document.querySelector('.init-loading')
  if (!overlay) return
  overlay.className = 'alsc loaded'
  overlay.remove()
}

/** Runs a step of the start. An error is logged and does not stop the next step. */
async function runStep(name: string, step: () => unknown) {
  try {
    await step()
  } catch (error) {
    console.log(`${name}:`, error)
  }
}

/** Creates the root view and mounts the application. */
export async function setup() {
  await runStep('update check', () => checkOnlineUpdate({ init: true }))
  startFontScaling()
  // Some phones only show the `:active` style if there is such a listener.
  document.addEventListener('touchstart', () => {}, { passive: true })
  followKeyboard()
  dynamicCss(currentSkin())

  const view = createRootView(store, router)
  sendForMember()
  watchExpiredSignIn()
  watchOtherPages()
  awaitSignIn()
  watchServicing()
  serveScriptHandlers()
  addHttpDebounce(http, { enableDebounce: true })
  installResponseCache(http)
  takeAhead(http)
  view.$on('signedOut', () => {
    emptyResponseCache()
    forgetAhead()
    forgetFirstReads()
  })
  followUnsent()
  createApp(App)
    .use(store as never)
    .use(router)
    .use(catalogue)
    .directive('scrollToView', scrollToView)
    // Some configured pages still contain it; it has no effect.
    .directive('overscroll', {})
    .mount('#app')

  await runStep('first page', () => router.isReady())
  removeStartOverlay()
  followShell()
  if (hasShell()) {
    void runStep('downloads', followDownloads)
    void runStep('offline study', createTables)
  }
  checkConnectNetwork(view)
  if (view.isLogin && !quietRoutes.includes(String(router.currentRoute.value.name))) {
    whenFree(() => runStep('password reminder', () => store.dispatch('getPswUpdateWindow')))
  }
}
