import { tellHost } from '../bridge'
import { t } from '../texts/i18n'
import { hasShell } from '../shell/host'
import { ask } from '../feedback/dialogs'
import { toast } from '../feedback/toast'
import { mayStandInText } from './addresses'
import { webPageAddress } from './webAddress'

/**
 * Opens a page beside the client, in a browser. Some let a tap do so only until an answer has come from the network:
 * then another one is asked for.
 */
export async function openTab(address: string) {
  const opened = window.open(address)
  if (opened) return opened
  return (await ask({ message: t('lkh.client.viewer.openBeside') })) ? window.open(address) : null
}

/** Opens a web address beside the client: in the phone shell's own web view, in a browser as a new page. */
export function openWebPage(address: string, title = '') {
  const url = webPageAddress(address)
  // Members type some of these: to open one must do nothing in its reader's name.
  if (!url || !mayStandInText(url)) toast(t('lkh.client.failed'))
  else if (hasShell()) tellHost('openWebView', { url, title })
  else void openTab(url).then(page => page && page !== window && setApart(page))
}

/**
 * What opens beside the client neither reaches it nor begins with a copy of what its tab keeps. Web views with a single
 * window open it in the client's own place instead: what that keeps is for the way back.
 */
function setApart(page: Window) {
  page.opener = null
  page.sessionStorage.clear()
}

/**
 * Opens an address in the phone shell's own web view. A browser has none: true tells the caller to show the address on
 * the client's page `CourseUrl`.
 */
export function jumpToUrl(url: string, title = ''): boolean {
  if (!hasShell() && webPageAddress(url)) return true
  openWebPage(url, title)
  return false
}
