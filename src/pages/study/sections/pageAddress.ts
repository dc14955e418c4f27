import { convertFileURL } from '@/commons/addresses/addresses'
import { beginsWithHost, webPageAddress } from '@/commons/addresses/webAddress'

/**
 * The address that a web page opens with. Callers hand over what somebody typed: a whole address, one without its scheme,
 * or with a `type` the path of a stored page. Nothing for everything else.
 */
export function pageAddress(url: string, type?: string): string {
  const text = url.trim()
  const isWhole = /^[a-z][a-z\d+.-]*:/i.test(text) || beginsWithHost(text)
  if (isWhole || type === 'excel') return webPageAddress(text)
  return type === 'h5' ? webPageAddress(convertFileURL(text)) : ''
}
