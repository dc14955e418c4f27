import { readCopy } from '../device/keepCopy'
import { startPlugin } from '../plugin/plugins'

/** Gives the client's sign-in to the phone shell, whose own requests need it. */
export function handOverSignIn() {
  const cookie = readCopy('save_cookie')
  if (cookie) startPlugin('setCookie', { androidParams: [cookie], iosParams: [cookie.split('=')[1]] })
}
