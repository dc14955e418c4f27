/** Reads and writes the page's cookies. */
export class CookieHelper {
  /** Undefined if no cookie contains the name. An empty text if it is only part of another cookie. */
  getCookie(name: string): string | undefined {
    if (!document.cookie.includes(name)) return undefined
    const pairs = document.cookie.split('; ').filter(pair => pair.startsWith(`${name}=`))
    return pairs.at(-1)?.slice(name.length + 1) ?? ''
  }

  setCookie(name: string, value: string) {
    document.cookie = `${name}=${value}`
  }
}
