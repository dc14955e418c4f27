import mitt from 'mitt'
import { markRaw, reactive } from 'vue'
import type { Router } from 'vue-router'
import { convertFileURL, convertShareUrlURL, getResourceUrl } from '@/commons/addresses/addresses'
import { baseNetRequest, initInfo } from '@/commons/member/behaviourPoints'
import { hostHttp } from '@/commons/http/client'
import { escapeHtml } from '@/commons/texts/escapeHtml'
import { i18nBackLocale, t } from '@/commons/texts/i18n'
import { setVm, type AppEvents, type RootView } from '@/commons/rootView'
import { settings } from '@/commons/settings/settings'
import { toast } from '@/commons/feedback/toast'
import { isWechat } from '@/commons/utils/env'
import type { AppStore } from '@/store/types'
import { keptSignIn } from '@/commons/member/signInCookie'
import { signInParts } from '@/commons/member/signInText'

declare global {
  interface Window {
    lkhVue: RootView
    $t: typeof t
  }
}

/** A month. The restored cookie does not contain the real lifetime of the token. */
const restoredLifetime = 30 * 24 * 3600

/** Restores the sign-in of the last visit. */
function restoreSignIn(store: AppStore) {
  const [tokenType, accessToken] = signInParts(keptSignIn() ?? '')
  if (tokenType && accessToken)
    store.commit('USER_SIGNIN', { tokenType, accessToken, expire: restoredLifetime })
}

/** Fields of the member's settings that external libraries read from the global settings. */
const memberFields = [
  'currentUser',
  'websiteTitle',
  'selectedOrganization',
  'organization',
  'resourceConfigs',
  'cdnPreviewAddress',
  'cloudPreviewAddress',
  'cloudCdnPreviewAddress',
  'cloudFileConfig',
  'standardFileConfig',
] as const

function globalTable({ state }: AppStore) {
  const { global } = settings()
  for (const field of memberFields)
    Object.defineProperty(global, field, { enumerable: true, get: () => state.sys.settingData[field] })
  return global
}

export function createRootView(store: AppStore, router: Router): RootView {
  const bus = mitt<AppEvents & Record<string | symbol, unknown>>()
  const view = reactive({
    loaded: false,
    global: globalTable(store),
    isWechat,
    isConnectNetwork: navigator.onLine,
    isWifiNetwork: true,
    isResume: false,
    get isLogin() {
      return store.state.login.isLogin
    },
    getLoginRecord: () => restoreSignIn(store),
    basePointNetRequest: baseNetRequest,
    initPointUtisInfo: initInfo,
    // Replaced when the real one has loaded.
    xssFilter: escapeHtml,
    getResourceUrl,
    convertShareUrlURL,
    convertFileURL,
    $store: markRaw(store),
    $router: markRaw(router),
    $http: hostHttp,
    $t: t,
    $gt: (text: Parameters<RootView['$gt']>[0]) =>
      typeof text === 'string' ? t(text) : i18nBackLocale({ ...text, name: text.zhCn ?? '' }),
    pageInstances: {},
    $toast: toast,
    $on: bus.on,
    $off: bus.off,
    $emit: bus.emit,
  }) as unknown as RootView
  setVm(view)
  window.lkhVue = view
  window.$t = t
  return view
}
