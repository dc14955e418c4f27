import { fromJson } from './fromJson'
import { dropCopy, dropInTab, keepCopy, keysInTab, readCopy } from './keepCopy'

/** What configured pages store about the member on the device. */
export const pageStorage = {
  /** Guests' tokens: from an address in session storage, from another portal in local storage. */
  token: 'saas-token',
  platformToken: 'paas-token',
  /** In session storage. */
  user: 'paasEditDetail',
  menuId: 'menuId',
  /** Parameters of opened pages; the page's id follows. */
  params: 'paasParams_',
  /** The names of the caches below. */
  caches: 'paasCaches',
}

/** Where a page may store a value; administrators choose its name. */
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

/** Called at a sign-out, so that the next member does not find it. */
export function dropPageStorage() {
  dropPageCaches()
  const { token, platformToken, user, menuId, params } = pageStorage
  for (const key of [token, platformToken]) dropCopy(key)
  for (const key of keysInTab())
    if ([token, platformToken, user, menuId].includes(key) || key.startsWith(params)) dropInTab(key)
}
