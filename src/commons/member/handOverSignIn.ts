import { readCopy } from '../device/keepCopy'
import { startPlugin } from '../plugin/plugins'

/** Passes the sign-in to the phone shell, which sends requests of its own. */
export function handOverSignIn() {
  const cookie = readCopy('save_cookie')
  if (cookie) startPlugin('setCookie', { androidParams: [cookie], iosParams: [cookie.split('=')[1]] })
}
