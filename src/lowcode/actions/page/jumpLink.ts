import { openWebPage } from '@/commons/addresses/openWebPage'
import { webPageAddress } from '@/commons/addresses/webAddress'
import { jumpWay, type ActionOf } from '../../records/actions'
import { anyNumber } from '../../service/pageUrl'
import type { EventManage } from '../EventManage'

/** Opens an address. */
export default function jumpLink(manage: EventManage, { params }: ActionOf<'setSystemAction'>) {
  const { targetPage: link, jumpWay: mode } = params as { targetPage: string; jumpWay: number }
  // What is encoded already, as in an address from the browser's bar, stays as it is.
  const encoded = encodeURI(manage.textOf(link)).replace(/%25(?=[\da-f]{2})/gi, '%')
  const address = webPageAddress(encoded)
  if (mode === jumpWay.newTab) return openWebPage(address)
  if (mode !== jumpWay.here || !address) return
  const { origin, pathname, search, hash } = new URL(address)
  const isThisPage = origin === location.origin && pathname === location.pathname
  // Without a change before the "#" the browser would not load the page.
  location.href = isThisPage && !search ? `${origin}${pathname}?${anyNumber()}${hash}` : address
}
