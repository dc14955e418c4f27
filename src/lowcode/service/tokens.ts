import { pageStorage } from '@/commons/device/pageStorage'
import { deployment, isAllowedOrigin } from '@/commons/settings/deployment'
import { rootVm } from '@/commons/rootView'
import { addressParam, getRequestFrom } from './pageAddress'

/** What the host hands over in the page's address. Copies on the device serve the next start. */
interface Captured {
  token?: string
  companyHeader?: string
  platformToken?: string
  menuId?: string
  compHost?: string
  pageId?: string
}

let captured: Captured | undefined

/** Scripts come from there: any other host in an address is somebody else's idea. */
const trustedHost = (host?: string) =>
  host && isAllowedOrigin(host, [location.origin, ...deployment.moduleOrigins]) ? host : undefined

const spacesAsPlus = (text?: string) => text?.replace(/\s/g, '+')

/** The value in the address, which is then kept, else the one that was. An empty one holds for this page alone. */
function keptParam(name: string, key: string, clean = (text?: string) => text) {
  const value = clean(addressParam(name))
  if (value) localStorage.setItem(key, value)
  return value ?? clean(localStorage.getItem(key) ?? undefined)
}

function keptMenuId() {
  const id = addressParam('menuId')
  if (id === undefined) return undefined
  const menuId = ['undefined', 'null'].includes(id) ? '' : id
  sessionStorage.setItem(pageStorage.menuId, menuId)
  return menuId
}

/** Reads what the address says, and answers the member's token. */
export function captureUrlTokens(): string | undefined {
  captured = {
    token: keptParam('token', pageStorage.token),
    companyHeader: keptParam('muCompanyIdHeader', 'saas-muCompanyIdHeader', spacesAsPlus),
    platformToken: keptParam('paasToken', pageStorage.platformToken),
    menuId: keptMenuId(),
    compHost: keptParam('host', 'comp-host', trustedHost),
    pageId: location.href.match(/\/website\/([^/?]{18})/)?.[1],
  }
  return captured.token
}

/** While no token is there a later address may still bring one. */
export function pageContext(): Captured {
  if (!captured?.token) captureUrlTokens()
  return captured!
}

rootVm?.$on('signedOut', () => (captured = undefined))

/** The token that a page hands to the next one. */
export const getRequestToken = () =>
  localStorage.getItem(getRequestFrom() === 'saas' ? pageStorage.token : pageStorage.platformToken) ?? ''
