/** Reads and writes the page's cookies. */
export class CookieHelper {
  /** Nothing when no cookie has the name in it, an empty text when it is only part of another's. */
  getCookie(name: string): string | undefined {
    if (!document.cookie.includes(name)) return undefined
    const pairs = document.cookie.split('; ').filter(pair => pair.startsWith(`${name}=`))
    return pairs.at(-1)?.slice(name.length + 1) ?? ''
  }

  setCookie(name: string, value: string) {
    document.cookie = `${name}=${value}`
  }
}
