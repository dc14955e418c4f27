import { dropCopy, keepCopy, readCopy } from '../device/keepCopy'

/** The sign-in as the site's services and the stand-alone sign-in pages see it. */
const name = 'authorization'
/** "true" once the member has signed out, whatever cookies a phone app brings back. */
const signedOutKey = 'user_logout_state'

export function writeSignInCookie(authorization: string, expireSeconds: number) {
  const secure = location.protocol === 'https:' ? '; Secure' : ''
  document.cookie = `${name}=${encodeURIComponent(authorization)}; Path=/; Max-Age=${expireSeconds}; SameSite=Lax${secure}`
  // On a full device there may be no room for the longer word. None says the same.
  dropCopy(signedOutKey)
  keepCopy(signedOutKey, 'false')
}

export function removeSignInCookie() {
  document.cookie = `${name}=; Path=/; Max-Age=0`
  keepCopy(signedOutKey, 'true')
}

/** What requests carry: "type__token", or nothing. */
export function signInCookie(): string | undefined {
  const pair = document.cookie.split('; ').find(part => part.startsWith(`${name}=`))
  return pair ? decodeURIComponent(pair.slice(name.length + 1)) || undefined : undefined
}

/** What a portal's link would find again: no page may sign the member in who has just signed out. */
export function dropCachedSignIn() {
  document.cookie = 'cacheLoginToken=; Max-Age=0'
  dropCopy('cacheLoginData')
}

/** The sign-in with which the client was left, unless the member had signed out. */
export const keptSignIn = () => (readCopy(signedOutKey) === 'true' ? undefined : signInCookie())
