import { tellHost } from '../bridge'
import { t } from '../texts/i18n'
import { hasShell } from '../shell/host'
import { ask } from '../feedback/dialogs'
import { toast } from '../feedback/toast'
import { mayStandInText } from './addresses'
import { webPageAddress } from './webAddress'

/**
 * Opens a new browser tab. Some browsers block that if the tap was followed by a request: then the member is asked to tap
 * again.
 */
export async function openTab(address: string) {
  const opened = window.open(address)
  if (opened) return opened
  return (await ask({ message: t('lkh.client.viewer.openBeside') })) ? window.open(address) : null
}

/** Opens a web address outside the client: in the phone shell's own web view, or in a new browser tab. */
export function openWebPage(address: string, title = '') {
  const url = webPageAddress(address)
  // Members can write these addresses, so they are checked like links in a text.
  if (!url || !mayStandInText(url)) toast(t('lkh.client.failed'))
  else if (hasShell()) tellHost('openWebView', { url, title })
  else void openTab(url).then(page => page && page !== window && setApart(page))
}

/**
 * Cuts the new tab off from the client: no `opener`, and no copy of the session storage. Web views with a single window open
 * the page in place of the client, which needs its session storage on the way back.
 */
function setApart(page: Window) {
  page.opener = null
  page.sessionStorage.clear()
}

/**
 * Opens an address in the phone shell's own web view. In a browser it returns true instead: the caller then shows the
 * address on the page `CourseUrl`.
 */
export function openUnlessInBrowser(url: string, title = ''): boolean {
  if (!hasShell() && webPageAddress(url)) return true
  openWebPage(url, title)
  return false
}
