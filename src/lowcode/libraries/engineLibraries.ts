/*
 * Loads the scripts that draw personal pages and hands them what they look for on the window:
 * settings, the token, the root view and a dialog function. The window is filled before the first
 * script is added, and the shared chunks load before the rest. A library that fails is logged and
 * passed over, so the others still load. The translation kit can be made once its script is there;
 * before that, the call does nothing.
 */
import type { App } from 'vue'
import { loadCode } from '@/commons/settings/lostCode'
import { storedLanguage, mergeLocaleMessage, type Messages } from '@/commons/texts/i18n'
import { rootVm } from '@/commons/rootView'
import { getCompHost } from '../service/pageAddress'
import { requestClient } from '../service/requestClient'
import { pageContext } from '../service/tokens'
import { renderVueComponent } from './renderVueComponent'
import { addScript } from './scripts'

const version = '1.0.4'
const first = ['chunk-common', 'chunk-vendors'] as const
/** 0: desktop, anything else: phone. */
const namesFor = (client: number) =>
  [
    ...first,
    'enginePc',
    'i18nSdk',
    ...(client ? ['engineAppCenter', 'engineAppCenterConfig'] : ['enginePcCenter', 'enginePcCenterConfig']),
  ] as const

interface EngineWindow {
  lkhDrizzle?: { global?: Record<string, unknown> }
  lkhI18n?: { install(app: App): void }
  i18nSdk?: new (
    options: { lang: string; initTagCode(): void; clientType: number },
    request: { headers: object },
  ) => { getTagDict(tag: string): Promise<Messages> }
}
const host = () => window as unknown as EngineWindow & Record<string, any>

/** These libraries read their settings from the window. They are copied from the page that opened this one. */
function shareSettings() {
  const global = ((host().lkhDrizzle ??= {}).global ??= {})
  // Settings that are already there are kept, and then OAuth is not written either.
  if (global.resourceConfigs) return
  try {
    const { resourceConfigs, fileCloudConfig } = window.opener?.lkhDrizzle?.global ?? {}
    Object.assign(global, { resourceConfigs, fileCloudConfig })
  } catch {
    // Reading the window of another site throws.
  }
  global.OAuth = { token: { access_token: pageContext().token } }
}

const isLoaded = (name: string) => [...document.scripts].some(script => script.getAttribute('name') === name)

/** If a library fails to load, only its own blocks are missing. */
async function loadLibScript(address: string, name: string, app: App) {
  try {
    await addScript(address, name)
    // The library is looked up as a global under its script's name, and one without an install
    // function is passed over. An error thrown by install ends in the catch below as well.
    host()[name]?.default?.install?.(app, { store: rootVm.$store, axios: requestClient })
    return { success: true }
  } catch (error) {
    console.log('engine:', error)
    return { success: false, url: address, name, message: '组件库加载失败' }
  }
}

/** Loads the libraries that draw personal pages. */
export async function loadEngineLibraries(client: number, app: App): Promise<true> {
  shareSettings()
  await loadCode(() => import('@/commons/hostModules'))
  window.renderVueComponent ??= renderVueComponent
  // Outside libraries find the client under this name.
  host().app ??= rootVm
  const missing = namesFor(client).filter(name => !isLoaded(name))
  // With all scripts on the page, nothing is installed a second time.
  if (!missing.length) return true
  const load = (name: string, file = name) =>
    loadLibScript(`${getCompHost()}/engine/js/${file}.js?version=${version}`, name, app)
  const others: Promise<unknown>[] = []
  for (const name of missing) {
    // The awaits set the order. With all six missing, the two chunks load one after the other,
    // enginePc starts, i18nSdk is waited for, and then the two centre libraries start.
    if (first.includes(name as 'chunk-common')) await load(name)
    else if (name === 'i18nSdk') await load(name, 'i18nSdk.umd.min')
    else others.push(load(name))
  }
  await Promise.all(others)
  host().lkhI18n?.install(app)
  return true
}

/** The translation kit of these libraries. */
export function initI18nSdk(clientType: number) {
  const { i18nSdk: Kit } = host()
  if (!Kit) return
  const kit = new Kit({ lang: storedLanguage(), initTagCode: () => undefined, clientType }, { headers: {} })
  host().i18nSdkIns = Object.assign(kit, {
    // Wrapped so that getTagDict runs with the kit as its receiver, however this function is
    // handed on.
    $getTagDict: (tag: string) => kit.getTagDict(tag),
    mergeLocaleMessage,
  })
}
