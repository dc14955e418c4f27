import { pageStorage } from '@/commons/device/pageStorage'
import { keepCopy, keepInTab, readCopy, readInTab } from '@/commons/device/keepCopy'
import { deployment, isAllowedOrigin } from '@/commons/settings/deployment'
import { ownSignIn } from '@/commons/member/signedIn'
import { addressParam, getRequestFrom } from './pageAddress'

/** Values that a host page passes in the address. */
interface Captured {
  token?: string
  companyHeader?: string
  platformToken?: string
  menuId?: string
  compHost?: string
  pageId?: string
}

/** Component libraries are loaded from this host, so only allowed origins count: anybody can write a link. */
const trustedHost = (host?: string) =>
  host && isAllowedOrigin(host, [location.origin, ...deployment.moduleOrigins]) ? host : undefined

const spacesAsPlus = (text?: string) => text?.replace(/\s/g, '+')

/**
 * Reads a value from the address and stores it. Without one, the stored value is used. An empty value counts too, but
 * is not stored.
 */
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
 * A token from the address. Anybody can write a link, so it only counts for guests and only in this tab: it never
 * replaces the member's own. Guests can also use a token that another portal has stored on this device.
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

/** The guest's token, for the address of the next page. */
export function getRequestToken(): string {
  const { token, platformToken } = pageContext()
  return (getRequestFrom() === 'saas' ? token : platformToken) ?? ''
}
