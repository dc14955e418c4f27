import { openItem, type ItemKind, type ItemPayloads } from './openItem'
import { rootVm } from '../rootView'

/** Parts of the addresses under which items are known outside the client; the first that fits counts. */
const addressParts = [
  ['study/course/detail', 'course'],
  ['study/subject/detail', 'subject'],
  ['classdetails', 'class'],
  ['activity/basic/exam', 'exam'],
  ['activity/research', 'survey'],
  ['lottery/0', 'lottery'],
  ['activity/gensee', 'live'],
  ['/artical-detail', 'article'],
] as const satisfies [string, ItemKind][]

export type AddressedKind = (typeof addressParts)[number][1]

/**
 * The item that an address names, wherever in it the item's path stands and whatever follows it. None where it names a class
 * or the like besides: opened by its id alone, the item would no longer count there.
 */
function itemOfAddress(url: string): { kind: AddressedKind; id?: string } | undefined {
  const match = addressParts.find(([part]) => url.includes(part))
  if (!match) return undefined
  const [part, kind] = match
  const path = url.slice(url.indexOf(part) + part.length).split(/[?#&]/, 1)[0]!
  const segments = path.split('/').filter(Boolean)
  // A survey's id is followed by the business it belongs to, or by 0.
  const [id, business = '0'] = kind === 'survey' ? segments.slice(-2) : segments.slice(-1)
  return business !== '0' || /[?&]businessId=[^&]/.test(url) ? undefined : { kind, id }
}

/** Messengers hand over the path of a page with its parameters behind "&" alone. */
export const pagePath = (path: string) => (path.includes('?') ? path : path.replace('&', '?'))

/** Shows the home page, and a second after it what was asked for, so that the way back ends at home. */
export async function openFromHome(open: () => unknown) {
  await rootVm.$router.push('/home')
  setTimeout(open, 1000)
}

export interface AddressRequest {
  /** "url": the id is read from the address, else it is `businessId`. */
  type?: string
  url?: string
  businessId?: string
  businessType?: number | string
}

/** Opens the item of a web address from the home page. `fallback` takes every other address. */
export function filterRouterPath(request: AddressRequest = {}, fallback: () => unknown) {
  const { type = 'url', url = '', businessId } = request
  const item = itemOfAddress(url)
  const id = type === 'url' ? item?.id : businessId
  if (!item || !id) return openFromHome(fallback)
  const payload: ItemPayloads[AddressedKind] = item.kind === 'exam' ? { id, from: 'qrcode' } : { id }
  openFromHome(() => openItem(item.kind, payload))
}
