import type { CourseSection } from '@/api/courseStudy'
import { mayReceiveToken } from '@/commons/addresses/addresses'
import { accessToken } from '@/commons/member/signedIn'
import { webPageAddress } from '@/commons/addresses/webAddress'

/**
 * The address of a web section. Those of the resource platform may ask for the member's token, and tell by a time stamp
 * that they were opened to be studied here.
 */
export function sectionAddress(
  { url = '' }: Pick<CourseSection, 'url'>,
  courseSource?: number,
  isStamped = true,
): string {
  const address = webPageAddress(url)
  if (!address || courseSource !== 10) return address
  const filled = mayReceiveToken(address)
    ? address.replace(/\{token\}|%7Btoken%7D/i, encodeURIComponent(accessToken()))
    : address
  if (!isStamped) return filled
  return `${filled}${filled.includes('?') ? '&' : '?'}timeStamp=${Date.now()}`
}
