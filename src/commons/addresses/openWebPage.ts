import { tellHost } from '../bridge'
import { t } from '../texts/i18n'
import { hasShell } from '../shell/host'
import { ask } from '../feedback/dialogs'
import { toast } from '../feedback/toast'
import { mayStandInText } from './addresses'
import { mayBeFramed, webPageAddress } from './webAddress'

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
  else void openTab(url).then(page => page && (page.opener = null))
}

/**
 * Opens an address that a page links to. With `openInside` a browser leaves it to the page: true tells it to show
 * the address on the client's own page `CourseUrl`.
 */
export async function jumpToUrl(url: string, title = '', openInside = false): Promise<boolean> {
  if (openInside && !hasShell() && webPageAddress(url) && mayBeFramed(url)) return true
  openWebPage(url, title)
  return false
}
