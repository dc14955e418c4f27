import type { CourseSection } from '@/api/courseStudy'
import { siteOrigin } from '@/commons/settings/settings'
import { accessToken } from '@/commons/member/signedIn'
import { webPageAddress } from '@/commons/addresses/webAddress'

/** The member's token goes to the site itself and to https addresses only. */
const maySeeToken = (address: string) =>
  /^https:/i.test(address) ||
  siteOrigin(address) === siteOrigin(window._domain_) ||
  siteOrigin(address) === location.origin

/** The address of a web section. Those of the resource platform may ask for the member's token. */
export function sectionAddress({ url = '' }: Pick<CourseSection, 'url'>, courseSource?: number): string {
  const address = webPageAddress(url)
  if (!address || courseSource !== 10) return address
  const filled = maySeeToken(address)
    ? address.replace(/\{token\}|%7Btoken%7D/i, encodeURIComponent(accessToken()))
    : address
  return `${filled}${filled.includes('?') ? '&' : '?'}timeStamp=${Date.now()}`
}
