import type { CourseSection } from '@/api/courseStudy'
import { mayReceiveToken } from '@/commons/addresses/addresses'
import { accessToken } from '@/commons/member/signedIn'
import { webPageAddress } from '@/commons/addresses/webAddress'

/** The address of a web section. Those of the resource platform may ask for the member's token. */
export function sectionAddress({ url = '' }: Pick<CourseSection, 'url'>, courseSource?: number): string {
  const address = webPageAddress(url)
  if (!address || courseSource !== 10) return address
  const filled = mayReceiveToken(address)
    ? address.replace(/\{token\}|%7Btoken%7D/i, encodeURIComponent(accessToken()))
    : address
  return `${filled}${filled.includes('?') ? '&' : '?'}timeStamp=${Date.now()}`
}
