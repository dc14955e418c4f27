import { deployment } from './deployment'

export const urlRoot = 'api/v1/'
export const saasCustom = false

/** The global settings. After a sign-in the member's own are merged into them. */
export interface GlobalRecord {
  classShow: boolean
  showQRScanIcon: boolean
  oauthUrl: string
  hostName: string
  backendUrl: string
  shareUrl: string
  genseeUrl: string
  urlRoot: string
  appVersion: string
  client_id: number
  grant_type: string
  version: string
  listPageScrollTop: { tabelSelectValueSave: string; [routePath: string]: unknown }
  DOWNLOADDIR: string
  START_IMGS: string
  SIMPLA_DOWNLOAD_DIR: string
  SIMPLA_DOWNLOAD_IOS_DIR: string
  [setting: string]: any
}

/** Kinds and states of downloads. */
export const dl = {
  dlcourse: 'course',
  dlknowledge: 'knowledge',
  dlsubject: 'subject',
  dbTag: 'downloadInfo',
  doing: 10,
  waiting: 11,
  finish: 12,
} as const

/** The "https://host" of an address. */
export const siteOrigin = (address: string) => address.split('/').slice(0, 3).join('/')

/** Read from the host page's globals on each call. */
export function settings(): { global: GlobalRecord; dl: typeof dl } {
  const domain = window._domain_
  const origin = siteOrigin(domain)
  const proxy = window._isOpenProxy ? `v${window._nginxVersion_.replaceAll('.', '')}` : ''
  const isLiveTestSite = deployment.liveTestSites.some(label => domain.includes(label))
  return {
    global: {
      classShow: true,
      showQRScanIcon: true,
      oauthUrl: proxy ? `${origin}/${proxy}/oauth/` : `${origin}/oauth`,
      hostName: origin,
      backendUrl: proxy ? `${origin}//${proxy}` : `${origin}/`,
      shareUrl: `${domain.slice(0, domain.lastIndexOf('/'))}/share`,
      genseeUrl: isLiveTestSite ? deployment.liveHosts.test : deployment.liveHosts.production,
      urlRoot,
      appVersion: proxy,
      client_id: 999,
      grant_type: 'password',
      version: String(window._version_),
      listPageScrollTop: { tabelSelectValueSave: '' },
      DOWNLOADDIR: 'download_files',
      START_IMGS: 'start_imgs',
      SIMPLA_DOWNLOAD_DIR: 'simple_download',
      SIMPLA_DOWNLOAD_IOS_DIR: 'download_files_simple_download',
    },
    dl,
  }
}
