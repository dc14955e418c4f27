/** The first value of that name in the page's query, as it stands there. */
export function rawValue(name: string, query = location.search): string {
  const pair = query
    .slice(1)
    .split('&')
    .find(part => part.split('=')[0] === name)
  return pair ? pair.slice(name.length + 1) : ''
}

/** The same, read. Portals write it by the old rule, with %uXXXX and a plain "+". */
export const queryValue = (name: string, query?: string) => unescape(rawValue(name, query))

/** Some texts arrive encoded twice. One that was not is left as it is. */
export function decodedAgain(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

export interface Wish {
  companyId: string
  /** The page to open after the sign-in. */
  modulePath: string
}

/** A `state` is the company's id, and behind a comma the page to open, with "@" for each "&". */
export function readState(state: string): Wish {
  const comma = state.indexOf(',')
  if (comma < 0) return { companyId: state, modulePath: '' }
  return { companyId: state.slice(0, comma), modulePath: state.slice(comma + 1).replaceAll('@', '&') }
}

/** A phone, also when the browser does not say what it is. */
export const isPhone = (userAgent = navigator.userAgent) =>
  !userAgent || /android|iphone|mobile/.test(userAgent.toLowerCase())
