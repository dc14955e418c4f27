import type { PageInterface } from '../../page/pageInterface'
import { lkhPaaS, type PaaSWindow } from '../../window'
import type { EventManage } from '../EventManage'

/** The window that opened this tab. Reading it throws if it belongs to another site. */
function openerRecord(): PaaSWindow | undefined {
  try {
    return (window.opener as Window | null)?.lkhPaaS
  } catch {
    return undefined
  }
}

/** The window whose page waits for this one to close: this window, or the one that opened the tab. */
export const waitingFor = (pageId: string) =>
  [lkhPaaS(), openerRecord()].find(record => record?.doReturnActionsMap?.[pageId])

const left = new WeakSet<PageInterface>()
/** The page has closed itself, so its pending requests still count. */
export const hasClosedItself = (page: PageInterface) => left.has(page)
/** The page closed while the member was already on a later page: the way back must skip it. */
export const isClosed = (page: PageInterface) => left.has(page) && !page.opener?.close

/** Closes the page once. Then the page that opened it continues. */
export default function closePage({ page }: EventManage) {
  const { opener, pageId, here } = page
  // A page that stays visible, such as a filter, returns its values many times.
  if (left.has(page) && !opener?.stays) return
  left.add(page)
  const waiting = opener?.goOn ? undefined : waitingFor(pageId)
  const goOn = opener?.goOn ?? waiting?.doReturnActionsMap?.[pageId]
  if (opener?.close) return opener.close(() => goOn?.())
  goOn?.()
  // The tab was opened only for this page, so it closes too.
  const isOwnTab = (waiting && waiting !== window.lkhPaaS) || (window.opener && !history.state?.back)
  if (!isOwnTab) here.back()
  else if (here.isOpen()) window.close()
}
