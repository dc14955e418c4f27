/** Whether a text is a dotted host name; dotted numbers pass as one. */
export const isHostOrIp = (text?: string): boolean =>
  Boolean(text && text.length <= 255 && /^[a-z\d][a-z\d-]{0,62}(\.[a-z\d][a-z\d-]{0,62})+$/i.test(text))

/** "%u4e2d" and "%20", as the older pages of the platform write their links. */
const unescapeText = (text: string) =>
  text.replace(/%u([\da-f]{4})|%([\da-f]{2})/gi, (_, long, short) =>
    String.fromCharCode(parseInt(long ?? short, 16)),
  )

/** A parameter between an address's first "?" and the next one. `name` is a regular expression. */
export function getUrlParam(name: string, url: string): string | null {
  const query = url.split('?')[1] ?? ''
  const value = query.match(new RegExp(`(?:^|&)(?:${name})=(?<value>[^&]*)`))?.groups?.value
  return value === undefined ? null : unescapeText(value)
}

/** The full address as a browser reads it, where it is one of a page: http, https or ftp. */
function pageAt(address: string): string {
  try {
    const { protocol, href } = new URL(address, location.href)
    return /^(https?|ftp):$/.test(protocol) ? href : ''
  } catch {
    return ''
  }
}

/** "www.example.org/a": a web address as people write it. */
export const beginsWithHost = (text: string) => isHostOrIp(text.trim().split(/[/?#:]/)[0])

/** The full address of a page that may be shown: of someone else, with or without its scheme, or of the site itself. */
export function webPageAddress(address: string): string {
  // Read beside the client's own address, nothing would be the client itself.
  if (!address.trim()) return ''
  return pageAt(beginsWithHost(address) ? `http://${address.trim()}` : address.trim())
}

/**
 * How a web address opens: framed in the client, beside the client, or not at all. Browsers frame no page without
 * encryption within one that has it.
 */
export function openingOf(address: string): 'framed' | 'beside' | 'none' {
  const page = webPageAddress(address)
  if (!page) return 'none'
  const mayBeFramed =
    page.startsWith('https:') || (page.startsWith('http:') && location.protocol !== 'https:')
  return mayBeFramed ? 'framed' : 'beside'
}

/** A full web address of someone else. Nothing may stand before its scheme. */
export const isOutsideAddress = (text: string) => /^(https?|ftp):\/\/[\w-]+(\.[\w-]+)+/i.test(text)

/**
 * What a framed page of someone else may do. It may neither lead the client away nor reach into it: one of our own
 * origin therefore runs without that origin.
 */
export function frameSandbox(address: string): string {
  // A frame reads "a.html" as a page of ours, not as a host.
  const page = address.trim() && pageAt(address)
  const keepsOrigin = page && new URL(page).origin !== location.origin
  // What a page of ours opens beside the client stays without that origin, too.
  const own = keepsOrigin ? ' allow-same-origin allow-popups-to-escape-sandbox' : ''
  return `allow-scripts allow-forms allow-modals allow-popups allow-downloads${own}`
}
