import type { Emitter } from 'mitt'
import type { Router } from 'vue-router'
import type { AppStore } from '@/store/types'
import type { HttpClient } from './http/client'
import type { GlobalRecord } from './settings/settings'
import type { FilterMode } from './texts/htmlFilter'
import type { BehaviourPoint } from './member/behaviourPoints'

/** Events of the whole client; each area adds its own by declaration merging. */
export interface AppEvents {}
type Bus = Emitter<AppEvents & Record<string | symbol, unknown>>

export interface ToastOptions {
  message: string
  position?: 'top' | 'middle' | 'bottom'
  duration?: number
  /** An icon of the control kit, next to the text. */
  icon?: string
}

export interface PageInstanceRecord {
  routObject: {
    name: string
    param: { appID: string; page: string }
    query: Record<string, string>
  }
}

/** What pages, the phone shell and external libraries use of the root view. */
export interface RootView {
  /** Shows the shared loader; the store has another flag for it. */
  loaded: boolean
  global: GlobalRecord
  readonly isWechat: boolean
  isConnectNetwork: boolean
  isWifiNetwork: boolean
  isResume: boolean
  readonly isLogin: boolean
  getLoginRecord(): void
  basePointNetRequest(point: BehaviourPoint): void
  initPointUtisInfo(): void
  xssFilter(html: string, mode?: FilterMode, options?: object): string
  getResourceUrl(configId: string | undefined, kind: string, path?: string, mode?: number): string
  convertShareUrlURL(path: string): string
  convertFileURL(path: string): string
  $store: AppStore
  $router: Router
  $http: HttpClient
  $t(key: string, values?: readonly unknown[]): string
  /** A configured text in the member's language, else as it was entered. */
  $gt(text: string | { i18nKey?: string | null; zhCn?: string }): string
  /** The configured pages that are open, by the name of their store module. */
  pageInstances: Record<string, PageInstanceRecord>
  $toast(options: string | ToastOptions): void
  $on: Bus['on']
  $off: Bus['off']
  $emit: Bus['emit']
}

/** The root view, for modules outside components. It is set before any page runs. */
export let rootVm: RootView = undefined as never

export function setVm(view: RootView) {
  rootVm = view
}
