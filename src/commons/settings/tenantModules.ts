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
    /** Null when the list could not be read. */
    lkhCustomModules: TenantModuleList | null
    lkhBlackBoxVersion?: string
    /** The tenant's style sheet is in the page. */
    customCssLoad?: boolean
    customRequire: typeof customRequire
  }
}

/** No wait for a tenant's server may hold the client back for longer. */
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

/** A developer's own machine takes its modules from a file beside the client. */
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

/** Reads the tenant's module list into `lkhCustomModules` and calls back, whatever happened. */
export async function getBlackBoxData(callback: () => unknown = () => undefined) {
  const isDeveloperMachine = location.hostname.includes('localhost')
  window.lkhCustomModules = await (isDeveloperMachine ? localList() : serverList()).catch(() => null)
  return callback()
}

/** Adds a file to the page and waits for it, but not for ever. */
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

/** The address of a tenant's file, or nothing when its origin is not trusted. */
function trusted(address: string) {
  const isTrusted = isAllowedOrigin(address, [location.origin, ...deployment.moduleOrigins])
  if (!isTrusted) console.log('A tenant file of an origin that is not allowed was left out:', address)
  return isTrusted ? withVersion(address) : undefined
}

async function loadStyle(address: string) {
  const href = trusted(address)
  if (!href) return
  const link = Object.assign(document.createElement('link'), { rel: 'stylesheet', href })
  // A sheet that never becomes usable must not hold back the module.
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

/** Loads a module of the tenant by its name. Resolves at once when there is nothing to load. */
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
