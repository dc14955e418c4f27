import type { PageInterface } from '../../page/pageInterface'
import { lkhPaaS, type PaaSWindow } from '../../window'
import type { EventManage } from '../EventManage'

/** The window that opened a tab, where it lets itself be read. */
function openerRecord(): PaaSWindow | undefined {
  try {
    return (window.opener as Window | null)?.lkhPaaS
  } catch {
    return undefined
  }
}

/** Where the page that opened this one waits for it: on the same window, or in another tab. */
export const waitingFor = (pageId: string) =>
  [lkhPaaS(), openerRecord()].find(record => record?.doReturnActionsMap?.[pageId])

const left = new WeakSet<PageInterface>()
/** It has closed itself: what it still does has been waited for. */
export const hasClosedItself = (page: PageInterface) => left.has(page)
/** It closed while the member was further on: the way back passes it by. */
export const isClosed = (page: PageInterface) => left.has(page) && !page.opener?.close

/** Closes the page, once. Then the page that opened it goes on. */
export default function closePage({ page }: EventManage) {
  const { opener, pageId, here } = page
  // One that stays where it is, such as a filter, hands its values over again and again.
  if (left.has(page) && !opener?.stays) return
  left.add(page)
  const waiting = opener?.goOn ? undefined : waitingFor(pageId)
  const goOn = opener?.goOn ?? waiting?.doReturnActionsMap?.[pageId]
  if (opener?.close) return opener.close(() => goOn?.())
  goOn?.()
  // A tab that was opened for this page has nothing else to show.
  const isOwnTab = (waiting && waiting !== window.lkhPaaS) || (window.opener && !history.state?.back)
  if (!isOwnTab) here.back()
  else if (here.isOpen()) window.close()
}
