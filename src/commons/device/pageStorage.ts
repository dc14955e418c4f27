import { fromJson } from './fromJson'
import { dropCopy, dropInTab, keepCopy, keysInTab, readCopy } from './keepCopy'

/** What configured pages keep of the member on the device. */
export const pageStorage = {
  /** Sign-ins of guests: one that came with an address, in the tab; one that another portal has left, on the device. */
  token: 'saas-token',
  platformToken: 'paas-token',
  /** For as long as the tab is open. */
  user: 'paasEditDetail',
  menuId: 'menuId',
  /** Parameters of pages that were opened, each behind the page's id. */
  params: 'paasParams_',
  /** The names of the caches below. */
  caches: 'paasCaches',
}

/** Where a page may keep a value, under a name that its administrator chose. */
export type PageCache = 'Storage' | 'session' | 'cookie'

const writtenCaches = () => fromJson<[PageCache, string][]>(readCopy(pageStorage.caches), [])

export function notePageCache(type: PageCache, name: string) {
  const written = writtenCaches()
  if (written.some(([otherType, otherName]) => otherType === type && otherName === name)) return
  keepCopy(pageStorage.caches, JSON.stringify([...written, [type, name]]))
}

function dropPageCaches() {
  for (const [type, name] of writtenCaches()) {
    if (type === 'Storage') dropCopy(name)
    else if (type === 'session') dropInTab(name)
    else document.cookie = `${name}=; max-age=0`
  }
  dropCopy(pageStorage.caches)
}

/** The next one to sign in must not find it. */
export function dropPageStorage() {
  dropPageCaches()
  const { token, platformToken, user, menuId, params } = pageStorage
  for (const key of [token, platformToken]) dropCopy(key)
  for (const key of keysInTab())
    if ([token, platformToken, user, menuId].includes(key) || key.startsWith(params)) dropInTab(key)
}
