import { convertFileURL } from '@/commons/addresses/addresses'
import { isHostOrIp, webPageAddress } from '@/commons/addresses/webAddress'

/**
 * The address that a web page opens with. Callers hand over what somebody typed: a whole address, one without its scheme,
 * or with a `type` the path of a stored page. Nothing for everything else.
 */
export function pageAddress(url: string, type?: string): string {
  const text = url.trim()
  if (/^[a-z][a-z\d+.-]*:/i.test(text) && !isHostOrIp(text.split(/[:/]/)[0])) return webPageAddress(text)
  if (isHostOrIp(text.split(/[/?#:]/)[0])) return webPageAddress(`http://${text}`)
  if (type === 'h5') return webPageAddress(convertFileURL(text))
  return type === 'excel' ? webPageAddress(text) : ''
}
