/** What a deployment decides beside the host page's globals. The values in index.html are those of the demo. */
export interface Deployment {
  /** The local demo: its own http origin counts as an allowed site, service and module origin. */
  demo: boolean
  /** This build is for the iOS store, which leaves out some applications and downloads. */
  iosStore: boolean
  /** AES keys as texts of 16, 24 or 32 bytes. `key`: stored records and settings; `multiBaseKey`: company names in captcha requests. */
  cipherKeys: { key: string; multiBaseKey: string }
  /** HTTPS origins of sites that a company name may switch the client to. */
  siteOrigins: string[]
  /** Further HTTPS origins that receive the sign-in token. */
  serviceOrigins: string[]
  /** HTTPS origins that tenant modules may be loaded from. */
  moduleOrigins: string[]
  /**
   * The key of portals' tickets, or empty. The sign-in pages must carry it, and whoever reads it there can sign in as
   * anybody: set it only for portals that know no other form than enciphered account names.
   */
  ticketKey: string
  /** Outside activities are answered under "api/vv1/" instead of "api/v1/". */
  hasOutsideGateway: boolean
  /** The messengers' scripts, by a word of their lower-cased user agent. */
  messengerScripts: Record<string, string>
  /** Origins to which `oauth2-center.html` may send the token of who is signed in. */
  oauthRedirectAllowList: string[]
  /** The maker's central share sites. */
  centralShareSites: { production: string; test: string }
  /** Sites below this domain are their own share site. */
  ownDomain: string
  /** Hosts of the live-class vendor; sites whose address holds one of `liveTestSites` get the test host. */
  liveHosts: { production: string; test: string }
  liveTestSites: string[]
  /**
   * The scripts of the live vendors, each of one fixed version: chat and whiteboard of the platform's own room, and the
   * rooms of both suppliers. `integrity`: the file's digest, where the vendor's server lets other sites check it.
   */
  liveScripts: Record<'chat' | 'board' | 'gensee' | 'vhall', { url: string; integrity?: string }>
}

declare global {
  interface Window {
    sponsor: string
    undertake: string
    hotline: string
    corporateIdentity: string
    companyId: string
    companyName: string
    _domain_: string
    _version_: string
    _nginxVersion_: string
    _isOpenChangeSite_: boolean
    _isOpenProxy: boolean
    /** The address of the site that the member switched to, or empty. */
    _app_url_temp_root: string
    _lkh_aq: [string, string][]
    lkhDeployment: Deployment
  }
}

export const deployment = window.lkhDeployment

/** The origin of an address that may be trusted with a member's data: HTTPS and listed, or the demo's own. */
export function isAllowedOrigin(address: string, origins: readonly string[]) {
  let url: URL
  try {
    url = new URL(address, location.href)
  } catch {
    return false
  }
  if (deployment.demo && url.origin === location.origin) return true
  return url.protocol === 'https:' && origins.includes(url.origin)
}
