/**
 * The segments of a path as browsers and servers read them: "%2e" is ".", "\" is "/", and line breaks are removed. A "%"
 * that encodes nothing is allowed.
 */
export const pathParts = (address: string): string[] =>
  address
    .replace(/[?#].*/s, '')
    .replace(/%([\da-f]{2})/gi, (_, code: string) => String.fromCharCode(parseInt(code, 16)))
    // eslint-disable-next-line no-control-regex
    .replace(/[\0-\x20]/g, '')
    .split(/[/\\]/)

/**
 * Whether a path leaves its folder by "..". An id from a link may contain "../", and the request would reach another
 * service.
 */
export const climbs = (address: string) => pathParts(address).some(part => part === '.' || part === '..')
