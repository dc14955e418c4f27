import type { CourseSection } from '@/api/courseStudy'
import { rootVm } from '@/commons/rootView'
import { siteOrigin } from '@/commons/settings'
import { webPageAddress } from '@/commons/webAddress'

/** The member's token goes to the site itself and to https addresses only. */
const maySeeToken = (address: string) =>
  /^https:/i.test(address) ||
  siteOrigin(address) === siteOrigin(window._domain_) ||
  siteOrigin(address) === location.origin

/** The address of a web section. Those of the resource platform may ask for the member's token. */
export function sectionAddress({ url = '' }: Pick<CourseSection, 'url'>, courseSource?: number): string {
  const address = webPageAddress(url)
  if (!address || courseSource !== 10) return address
  const token = rootVm.$store.state.login.authorization?.split('__')[1] ?? ''
  const filled = maySeeToken(address)
    ? address.replace(/\{token\}|%7Btoken%7D/i, encodeURIComponent(token))
    : address
  return `${filled}${filled.includes('?') ? '&' : '?'}timeStamp=${Date.now()}`
}
