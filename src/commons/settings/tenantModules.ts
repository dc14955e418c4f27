import { systemAPI, type TenantModule } from '@/api/system'
import { deployment, isAllowedOrigin } from './deployment'
import { exchange } from '../http/exchange'
import { t } from '../texts/i18n'

type Row = TenantModule & { customCss?: number | string }

export interface TenantModuleList {
  customModuleDomain: string
  styleLoadPath: string
  modules: TenantModule[]
}

declare global {
  interface Window {
    /** Null if the list could not be loaded. */
    lkhCustomModules: TenantModuleList | null
    lkhBlackBoxVersion?: string
    /** Whether the tenant's style sheet was added. */
    customCssLoad?: boolean
    customRequire: typeof customRequire
  }
}

/** Timeouts in milliseconds: a slow server of a tenant must not block the client. */
const patience = { list: 5000, style: 5000, script: 20_000 }

export function extractData(rows: readonly Row[] = []): TenantModuleList {
  return {
    customModuleDomain: rows.at(-1)?.domain ?? '',
    styleLoadPath: rows.some(({ customCss }) => Number(customCss) === 1) ? 'custom.css' : '',
    modules: rows.map(({ id, name, moduleName, domain, moduleLoadPath, description }) => ({
      id,
      name,
      moduleName,
      domain,
      moduleLoadPath,
      description,
    })),
  }
}

async function readJson(address: string) {
  const { status, body } = await exchange({ address: `${address}?_=${Date.now()}`, timeout: patience.list })
  return status === 200 ? JSON.parse(String(body)) : null
}

/** On a developer's machine, the list is a local file. */
async function localList(): Promise<TenantModuleList | null> {
  const config = await readJson('./custom/config.json')
  if (!config) return null
  window.lkhBlackBoxVersion = config.version
  if (config.customMode === 'development') return extractData(config.customModules)
  console.log(
    '%c如需调试黑箱工程，请修改本地config.json中customMode为development',
    'color: red; font-size: 20px',
  )
  return null
}

async function serverList(): Promise<TenantModuleList | null> {
  const siteRoot = window._domain_.split('/app/')[0]
  const rows = await readJson(`${siteRoot}/${systemAPI.customModules}`)
  return rows && extractData(rows)
}

/** Loads the tenant's module list into `lkhCustomModules`, and calls back also after an error. */
export async function getBlackBoxData(callback: () => unknown = () => undefined) {
  const isDeveloperMachine = location.hostname.includes('localhost')
  window.lkhCustomModules = await (isDeveloperMachine ? localList() : serverList()).catch(() => null)
  return callback()
}

/** Adds a script or style sheet and waits until it has loaded, failed or timed out. */
function add(element: HTMLScriptElement | HTMLLinkElement, longest: number) {
  return new Promise<void>((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('The file did not load in time')), longest)
    element.onload = () => {
      clearTimeout(timer)
      resolve()
    }
    element.onerror = () => {
      clearTimeout(timer)
      reject(new Error('The file did not load'))
    }
    document.head.append(element)
  })
}

const withVersion = (address: string) => `${address}?v=${Math.floor(Math.random() * 1000)}`

/** The address of a tenant's file, if its origin is allowed. */
function trusted(address: string) {
  const isTrusted = isAllowedOrigin(address, [location.origin, ...deployment.moduleOrigins])
  if (!isTrusted) console.log('A tenant file of an origin that is not allowed was left out:', address)
  return isTrusted ? withVersion(address) : undefined
}

async function loadStyle(address: string) {
  const href = trusted(address)
  if (!href) return
  const link = Object.assign(document.createElement('link'), { rel: 'stylesheet', href })
  // Without its style sheet the module still works.
  await add(link, patience.style).catch(error => console.log('tenant style sheet:', error))
}

let overlay: HTMLElement | undefined

function showOverlay() {
  if (!overlay) {
    overlay = document.createElement('div')
    overlay.style.cssText =
      'position:fixed;inset:0;z-index:9999;display:flex;align-items:center;justify-content:center;background:rgb(0 0 0 / 80%);color:#fff;font-size:0.56rem'
    overlay.textContent = `${t('lkh.213495003991904256')}....`
  }
  document.body.append(overlay)
}

/** Loads a tenant's module by name. Resolves at once if there is none. */
export async function customRequire(moduleName: string): Promise<void> {
  const list = window.lkhCustomModules
  const module = list?.modules.find(entry => entry.moduleName === moduleName)
  if (!list || !module || module.isLoad) return
  module.styleLoadPath = list.styleLoadPath
  const src = trusted(module.domain + module.moduleLoadPath)
  if (!src) return
  showOverlay()
  try {
    if (module.styleLoadPath && !window.customCssLoad) {
      await loadStyle(module.domain + module.styleLoadPath)
      window.customCssLoad = true
    }
    await add(Object.assign(document.createElement('script'), { src }), patience.script)
    module.isLoad = true
  } finally {
    overlay?.remove()
  }
}
