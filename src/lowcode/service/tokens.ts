import { pageStorage } from '@/commons/device/pageStorage'
import { keepCopy, keepInTab, readCopy, readInTab } from '@/commons/device/keepCopy'
import { deployment, isAllowedOrigin } from '@/commons/settings/deployment'
import { ownSignIn } from '@/commons/member/signedIn'
import { addressParam, getRequestFrom } from './pageAddress'

/** What the host hands over in the page's address. */
interface Captured {
  token?: string
  companyHeader?: string
  platformToken?: string
  menuId?: string
  compHost?: string
  pageId?: string
}

/** Scripts come from there: any other host in an address is somebody else's idea. */
const trustedHost = (host?: string) =>
  host && isAllowedOrigin(host, [location.origin, ...deployment.moduleOrigins]) ? host : undefined

const spacesAsPlus = (text?: string) => text?.replace(/\s/g, '+')

/** The value in the address, which is then kept, else the one that was. An empty one holds for this page alone. */
function keptParam(name: string, key: string, clean = (text?: string) => text) {
  const value = clean(addressParam(name))
  if (value) keepCopy(key, value)
  return value ?? clean(readCopy(key) ?? undefined)
}

function keptMenuId() {
  const id = addressParam('menuId')
  if (id === undefined) return undefined
  const menuId = ['undefined', 'null'].includes(id) ? '' : id
  keepInTab(pageStorage.menuId, menuId)
  return menuId
}

/**
 * A sign-in that came with the address. Anybody may write a link: it holds for guests alone, while the tab is open, and
 * never in a member's place. One that another portal has left on the device serves guests too.
 */
function guestToken(name: string, key: string) {
  if (ownSignIn()) return undefined
  const token = addressParam(name)
  if (token) keepInTab(key, token)
  return token ?? readInTab(key) ?? readCopy(key) ?? undefined
}

export const pageContext = (): Captured => ({
  token: guestToken('token', pageStorage.token),
  companyHeader: keptParam('muCompanyIdHeader', 'saas-muCompanyIdHeader', spacesAsPlus),
  platformToken: guestToken('paasToken', pageStorage.platformToken),
  menuId: keptMenuId(),
  compHost: keptParam('host', 'comp-host', trustedHost),
  pageId: location.href.match(/\/website\/([^/?]{18})/)?.[1],
})

/** The token that a guest's page hands to the next one. */
export function getRequestToken(): string {
  const { token, platformToken } = pageContext()
  return (getRequestFrom() === 'saas' ? token : platformToken) ?? ''
}
