/** Whether a text is a host name or an IP address. */
export const isHostOrIp = (text?: string): boolean =>
  Boolean(text && text.length <= 255 && /^[a-z\d][a-z\d-]{0,62}(\.[a-z\d][a-z\d-]{0,62})+$/i.test(text))

/** Decodes "%u4e2d" and "%20", as older pages of the platform write their links. */
const unescapeText = (text: string) =>
  text.replace(/%u([\da-f]{4})|%([\da-f]{2})/gi, (_, long, short) =>
    String.fromCharCode(parseInt(long ?? short, 16)),
  )

/** A query parameter of an address; whatever follows a second "?" is ignored. `name` is a regular expression. */
export function getUrlParam(name: string, url: string): string | null {
  const query = url.split('?')[1] ?? ''
  const value = query.match(new RegExp(`(?:^|&)(?:${name})=(?<value>[^&]*)`))?.groups?.value
  return value === undefined ? null : unescapeText(value)
}

/** The full address if its scheme is http, https or ftp, else an empty text. */
function pageAt(address: string): string {
  try {
    const { protocol, href } = new URL(address, location.href)
    return /^(https?|ftp):$/.test(protocol) ? href : ''
  } catch {
    return ''
  }
}

/** Whether a text is a web address without a scheme, such as "www.example.org/a". */
export const beginsWithHost = (text: string) => isHostOrIp(text.trim().split(/[/?#:]/)[0])

/** The full address of a web page, given with or without its scheme, or as a path of the site. */
export function webPageAddress(address: string): string {
  // An empty address would resolve to the client itself.
  if (!address.trim()) return ''
  return pageAt(beginsWithHost(address) ? `http://${address.trim()}` : address.trim())
}

/**
 * How to open a web address: in a frame, in a new tab, or not at all. Browsers don't show http pages in a frame of an
 * https page.
 */
export function openingOf(address: string): 'framed' | 'beside' | 'none' {
  const page = webPageAddress(address)
  if (!page) return 'none'
  const mayBeFramed =
    page.startsWith('https:') || (page.startsWith('http:') && location.protocol !== 'https:')
  return mayBeFramed ? 'framed' : 'beside'
}

/** Whether a text is a full address of another site. */
export const isOutsideAddress = (text: string) => /^(https?|ftp):\/\/[\w-]+(\.[\w-]+)+/i.test(text)

/**
 * The `sandbox` attribute for a framed page: it may neither navigate the client away nor access it. So a page of our own
 * origin runs without that origin.
 */
export function frameSandbox(address: string): string {
  // A frame treats "a.html" as a relative path, not as a host.
  const page = address.trim() && pageAt(address)
  const keepsOrigin = page && new URL(page).origin !== location.origin
  // Tabs that such a page opens keep these restrictions.
  const own = keepsOrigin ? ' allow-same-origin allow-popups-to-escape-sandbox' : ''
  return `allow-scripts allow-forms allow-modals allow-popups allow-downloads${own}`
}
