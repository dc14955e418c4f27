import type { Platform } from '../../types'
import { issuedCertificates } from './issued'
import { outsideCertificates } from './outside'

/** The certificates that members have, of the academy and of other bodies. */
export function certificates(platform: Platform) {
  issuedCertificates(platform)
  outsideCertificates(platform)
}
