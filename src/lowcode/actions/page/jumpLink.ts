import { openWebPage } from '@/commons/addresses/openWebPage'
import { webPageAddress } from '@/commons/addresses/webAddress'
import { jumpWay, type ActionOf } from '../../records/actions'
import { anyNumber } from '../../service/pageUrl'
import type { EventManage } from '../EventManage'

export default function jumpLink(manage: EventManage, { params }: ActionOf<'setSystemAction'>) {
  const { targetPage: link, jumpWay: mode } = params as { targetPage: string; jumpWay: number }
  // `encodeURI` encodes "%" again. This keeps addresses that were encoded already.
  const encoded = encodeURI(manage.textOf(link)).replace(/%25(?=[\da-f]{2})/gi, '%')
  const address = webPageAddress(encoded)
  if (mode === jumpWay.newTab) return openWebPage(address)
  if (mode !== jumpWay.here || !address) return
  const { origin, pathname, search, hash } = new URL(address)
  const isThisPage = origin === location.origin && pathname === location.pathname
  // If only the part after "#" differs, the browser does not reload. A random query forces it.
  location.href = isThisPage && !search ? `${origin}${pathname}?${anyNumber()}${hash}` : address
}
