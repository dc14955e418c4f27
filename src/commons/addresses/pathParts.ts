/**
 * What stands between the slashes of an address's path, as browsers and servers read it: "%2e" is ".", "\" is "/", and
 * line breaks are nothing. A lone "%" may stand.
 */
export const pathParts = (address: string): string[] =>
  address
    .replace(/[?#].*/s, '')
    .replace(/%([\da-f]{2})/gi, (_, code: string) => String.fromCharCode(parseInt(code, 16)))
    // eslint-disable-next-line no-control-regex
    .replace(/[\0-\x20]/g, '')
    .split(/[/\\]/)

/** An id from somebody's link may hold "../": the request would then reach another service than the page's own. */
export const climbs = (address: string) => pathParts(address).some(part => part === '.' || part === '..')
