import { dropCopy, keepCopy, readCopy } from '../device/keepCopy'

/** The cookie that the site's services and the separate sign-in pages use. */
const name = 'authorization'
/** "true" after a sign-out. A phone app may restore old cookies, which must not sign the member in again. */
const signedOutKey = 'user_logout_state'

export function writeSignInCookie(authorization: string, expireSeconds: number) {
  const secure = location.protocol === 'https:' ? '; Secure' : ''
  document.cookie = `${name}=${encodeURIComponent(authorization)}; Path=/; Max-Age=${expireSeconds}; SameSite=Lax${secure}`
  // If the device is full, "false" may not fit. A missing value means the same.
  dropCopy(signedOutKey)
  keepCopy(signedOutKey, 'false')
}

export function removeSignInCookie() {
  document.cookie = `${name}=; Path=/; Max-Age=0`
  keepCopy(signedOutKey, 'true')
}

/** "type__token" as requests carry it, if somebody is signed in. */
export function signInCookie(): string | undefined {
  const pair = document.cookie.split('; ').find(part => part.startsWith(`${name}=`))
  return pair ? decodeURIComponent(pair.slice(name.length + 1)) || undefined : undefined
}

/** Removes what a portal's link could sign in with: a member who has signed out stays signed out. */
export function dropCachedSignIn() {
  document.cookie = 'cacheLoginToken=; Max-Age=0'
  dropCopy('cacheLoginData')
}

/** The sign-in of the last visit, unless the member has signed out. */
export const keptSignIn = () => (readCopy(signedOutKey) === 'true' ? undefined : signInCookie())
