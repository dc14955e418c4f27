import { openItem, type ItemKind, type ItemPayloads } from './openItem'
import { rootVm } from '../rootView'

/** The paths of items in addresses outside the client. The first match is used. */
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
 * The item in an address, wherever its path stands. `undefined` if the address also names a class or similar: opened by
 * its id alone, the item would not count there.
 */
function itemOfAddress(url: string): { kind: AddressedKind; id?: string } | undefined {
  const match = addressParts.find(([part]) => url.includes(part))
  if (!match) return undefined
  const [part, kind] = match
  const path = url.slice(url.indexOf(part) + part.length).split(/[?#&]/, 1)[0]!
  const segments = path.split('/').filter(Boolean)
  // The last segment is the business that the survey belongs to, or 0.
  const [id, business = '0'] = kind === 'survey' ? segments.slice(-2) : segments.slice(-1)
  return business !== '0' || /[?&]businessId=[^&]/.test(url) ? undefined : { kind, id }
}

/** Messengers pass a path whose parameters start with "&" instead of "?". */
export const pagePath = (path: string) => (path.includes('?') ? path : path.replace('&', '?'))

/** Opens the home page first, so that the member can go back to it. */
export async function openFromHome(open: () => unknown) {
  await rootVm.$router.push('/home')
  setTimeout(open, 1000)
}

export interface AddressRequest {
  /** "url": the id is read from the address; otherwise it is `businessId`. */
  type?: string
  url?: string
  businessId?: string
  businessType?: number | string
}

/** Opens the item in a web address, on top of the home page. `fallback` handles all other addresses. */
export function filterRouterPath(request: AddressRequest = {}, fallback: () => unknown) {
  const { type = 'url', url = '', businessId } = request
  const item = itemOfAddress(url)
  const id = type === 'url' ? item?.id : businessId
  if (!item || !id) return openFromHome(fallback)
  const payload: ItemPayloads[AddressedKind] = item.kind === 'exam' ? { id, from: 'qrcode' } : { id }
  openFromHome(() => openItem(item.kind, payload))
}
