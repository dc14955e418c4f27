/** Settings of a deployment. index.html has the values of the demo. */
export interface Deployment {
  /** The local demo: its http origin is allowed as a site, for services and for modules. */
  demo: boolean
  /** The build for the iOS store, without some applications and downloads. */
  iosStore: boolean
  /**
   * AES keys of 16, 24 or 32 bytes. `key` encrypts stored records and settings, `multiBaseKey` the company names in
   * captcha requests.
   */
  cipherKeys: { key: string; multiBaseKey: string }
  /** HTTPS origins of the sites that a company name can switch to. */
  siteOrigins: string[]
  /** Further HTTPS origins that receive the sign-in token. */
  serviceOrigins: string[]
  /** HTTPS origins that tenant modules may be loaded from. */
  moduleOrigins: string[]
  /**
   * The key of the tickets that portals sign members in with, or empty. The sign-in pages have to contain it, and whoever
   * reads it there can sign in as anybody: set it only for portals that cannot send anything but encrypted account names.
   */
  ticketKey: string
  /** Whether external activities are served under "api/vv1/" instead of "api/v1/". */
  hasOutsideGateway: boolean
  /** The messengers' scripts, by a word of their user agent in lower case. */
  messengerScripts: Record<string, string>
  /** Origins to which `oauth2-center.html` may send the member's token. */
  oauthRedirectAllowList: string[]
  /** The maker's central share sites. */
  centralShareSites: { production: string; test: string }
  /** Sites below this domain are their own share site. */
  ownDomain: string
  /** Hosts of the live-class vendor. Sites whose address contains one of `liveTestSites` use the test host. */
  liveHosts: { production: string; test: string }
  liveTestSites: string[]
  /**
   * The scripts of the live vendors, each with a fixed version: chat and whiteboard of the platform's own room, and the
   * rooms of two vendors. `integrity` is the file's hash, if the vendor's server allows the check.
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
    /** The site that the member has switched to, or empty. */
    _app_url_temp_root: string
    _lkh_aq: [string, string][]
    lkhDeployment: Deployment
  }
}

export const deployment = window.lkhDeployment

/** The origin of an address, if it may receive a member's data: HTTPS and in the list, or the demo's own. */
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
