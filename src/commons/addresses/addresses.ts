import { readCopy } from '../device/keepCopy'
import { deployment, isAllowedOrigin } from '../settings/deployment'
import { rootVm } from '../rootView'
import { settings, siteOrigin } from '../settings/settings'
import { isAndroid, isIOS } from '../utils/env'
import { climbs, pathParts } from './pathParts'

const withSlash = (address?: string) => (address ? (address.endsWith('/') ? address : `${address}/`) : '')

/** The site that the member has switched to, as saved on the device. */
function switchedRoot() {
  const root = readCopy('_app_url_temp_root') ?? ''
  return root && isAllowedOrigin(root, deployment.siteOrigins) ? root : ''
}

/** The base address of the backend. `preferView`: the company's separate address for viewing files, if it has one. */
export function getLocalBackendUrl(preferView = false): string {
  const { viewUrl } = rootVm?.$store.getters ?? {}
  if (preferView && viewUrl) return viewUrl
  const { backendUrl, appVersion } = settings().global
  let base = backendUrl
  if (window._isOpenChangeSite_) {
    base = switchedRoot() || base
    if (!base.includes(appVersion)) base += appVersion
  }
  if (rootVm?.$store.state.system.iosStore) base = switchedRoot() || base
  return base
}

export const isFullAddress = (path: string) => /^(https?:|blob:|data:)/i.test(path)

/** The full address of a service path. Full addresses are returned unchanged. */
export function serviceAddress(path: string) {
  return isFullAddress(path) ? path : `${getLocalBackendUrl()}/${path}`
}

/** Whether an address may receive the member's token: only the backend and the configured services. */
export function mayReceiveToken(address: string) {
  return (
    siteOrigin(address) === siteOrigin(getLocalBackendUrl()) ||
    isAllowedOrigin(address, deployment.serviceOrigins)
  )
}

export type ResourceKind = 'viewUrl' | 'cdnViewUrl' | 'courseScormFileUrl' | 'courseScormWebUrl'

/**
 * Whether an image, video or link in text that others wrote may have this address. Just reading a text must not send a
 * request in the reader's name, so the platform's services are excluded, except for files.
 */
export function mayStandInText(address: string): boolean {
  let url: URL
  try {
    url = new URL(address, location.href)
  } catch {
    return true
  }
  if (!/^https?:$/.test(url.protocol)) return true
  if (url.origin !== location.origin && !mayReceiveToken(url.href)) return true
  const parts = pathParts(url.pathname)
  const service = parts.findIndex(part => /^(gw)?api$/i.test(part))
  if (service < 0) return true
  return !climbs(url.pathname) && parts.slice(service).some(part => /^file(-cloud)?$/.test(part))
}

/** The address of a stored file. Mode 1 means cloud storage. */
export function getResourceUrl(
  configId: string | undefined,
  kind: string,
  path?: string,
  mode?: number,
): string {
  const file = (path ?? '').replace(/\s/g, '')
  if (file.startsWith('http')) return file
  const {
    resourceConfigs = [],
    cloudPreviewAddress,
    cloudCdnPreviewAddress,
  } = rootVm.$store.state.sys.settingData
  const config = resourceConfigs.find(({ id }) => id === (configId || 'default'))
  if (file && mode === 1)
    return withSlash(kind === 'viewUrl' ? cloudPreviewAddress : cloudCdnPreviewAddress) + file
  return withSlash(config?.[kind as ResourceKind]) + file
}

/** The address of a share path outside the client. */
export function convertShareUrlURL(path: string): string {
  window._app_url_temp_root = switchedRoot()
  const shareBase = window._app_url_temp_root
    ? `${window._app_url_temp_root}/app/share`
    : settings().global.shareUrl
  if (!(isAndroid || isIOS) || !shareBase) return path
  const parts = window._domain_.split('/')
  const labels = (parts[2] ?? '').split('.')
  const siteKey = (labels[0] === 'www' ? labels[1] : labels[0]) ?? ''
  const origin = siteOrigin(window._domain_)
  if (!parts.some(part => part.includes('saas'))) return `${shareBase}/${path}`
  const { centralShareSites, ownDomain } = deployment
  const central = origin.includes(ownDomain)
    ? origin
    : siteKey.includes('test')
      ? centralShareSites.test
      : centralShareSites.production
  return `${central}/saas/share/?domain=${origin}&key=${siteKey}${path}`
}

/** The full address of a stored file path. */
export function convertFileURL(path: string): string {
  if (!path || isFullAddress(path)) return path
  return `${withSlash(getLocalBackendUrl(true))}${path.replace(/^\/+/, '')}`
}

/** The full address of an image or file in a text: texts store those of their own site without the origin. */
export const siteAddress = (path: string) =>
  /^(https?:|data:|blob:|\/\/)/i.test(path)
    ? path
    : `${withSlash(getLocalBackendUrl())}${path.replace(/^\/+/, '')}`

/** The full address of a page of the site that is not part of the client, such as the agreements. */
export const handlePath = (path: string) => `${siteOrigin(window._domain_)}/${path.replace(/^\/+/, '')}`

/** The full address of a share picture. */
export const pcDefaultCover = (path: string) => handlePath(`app/share/${path.replace(/^\/+/, '')}`)
