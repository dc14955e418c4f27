import { fromJson } from '../device/fromJson'
import { rootVm } from '../rootView'
import type { HttpClient, HttpRequest } from './client'
import { isRead } from './deduplicate'
import { toResponse, type HttpResponse } from './response'

type StoreName = 'lkhStore' | 'localStorage' | 'sessionStorage'
type Kept = Pick<HttpResponse, 'status' | 'statusText' | 'body' | 'headers'>

interface CacheStore {
  get(key: string): Kept | undefined
  /** `exp` in seconds. */
  set(key: string, value: Kept, options: { exp: number }): void
  deleteAllExpires(): void
  clear(): void
}

declare global {
  interface Window {
    lkhCacheStorage: Record<StoreName, CacheStore>
  }
}

const prefix = 'lkh-cache '

/** An in-memory store with the interface of the browser's. */
function memory(): Pick<Storage, 'getItem' | 'setItem' | 'removeItem'> & { keys(): string[] } {
  const entries = new Map<string, string>()
  return {
    getItem: key => entries.get(key) ?? null,
    setItem: (key, value) => void entries.set(key, value),
    removeItem: key => void entries.delete(key),
    keys: () => [...entries.keys()],
  }
}

function storeOver(storage: ReturnType<typeof memory>): CacheStore {
  const own = () => storage.keys().filter(key => key.startsWith(prefix))
  const read = (key: string) => {
    const { until = 0, value } = fromJson<{ until?: number; value?: Kept }>(storage.getItem(key), {})
    return until > Date.now() && value?.status ? value : undefined
  }
  return {
    get: key => read(prefix + key),
    set(key, value, { exp }) {
      try {
        storage.setItem(prefix + key, JSON.stringify({ until: Date.now() + exp * 1000, value }))
      } catch (error) {
        // If the device is full, the next read asks the server again.
        console.log('response cache:', error)
      }
    },
    deleteAllExpires: () => own().forEach(key => read(key) ?? storage.removeItem(key)),
    clear: () => own().forEach(key => storage.removeItem(key)),
  }
}

const browserStorage = (storage: Storage) => ({
  getItem: (key: string) => storage.getItem(key),
  setItem: (key: string, value: string) => storage.setItem(key, value),
  removeItem: (key: string) => storage.removeItem(key),
  keys: () => Object.keys(storage),
})

/** Responses differ by member. */
function cacheKey({ method = 'get', url, params }: HttpRequest) {
  const memberId = rootVm.$store.state.sys.settingData.currentUser?.id ?? ''
  return `${memberId} ${method.toUpperCase()}${url.startsWith('/') ? url : `/${url}`}${JSON.stringify(params ?? {})}`
}

export interface CacheOptions {
  isCache?: boolean
  isStorage?: StoreName
  isExpired?: number
}

/**
 * Caches successful reads for some seconds, if it is installed with `isCache`. A request may have options of its own
 * among its parameters.
 */
export function installResponseCache(client: HttpClient, installed: CacheOptions = {}) {
  window.lkhCacheStorage = {
    lkhStore: storeOver(memory()),
    localStorage: storeOver(browserStorage(localStorage)),
    sessionStorage: storeOver(browserStorage(sessionStorage)),
  }
  // Some services have parameters of the same names, so these are only removed if the cache is on.
  if (!installed.isCache) return
  client.interceptors.push(async (request, next) => {
    const { isCache, isStorage, isExpired, ...params } = (request.params ?? {}) as CacheOptions
    const options = {
      isCache: isCache ?? true,
      isStorage:
        isStorage ?? (request.isStorage as StoreName | undefined) ?? installed.isStorage ?? 'lkhStore',
      isExpired: isExpired ?? request.isExpired ?? installed.isExpired ?? 10,
    }
    const sent = { ...request, params: request.params && params }
    if (!options.isCache || !isRead(request)) return next(sent)

    const store = window.lkhCacheStorage[options.isStorage]
    store.deleteAllExpires()
    const key = cacheKey(sent)
    const kept = store.get(key)
    if (kept) return toResponse(kept.status, kept.statusText, kept.body, kept.headers)
    const response = await next(sent)
    const { status, statusText, body, headers } = response
    if (response.ok) store.set(key, { status, statusText, body, headers }, { exp: options.isExpired })
    return response
  })
}

/** For a sign-out: the next member must not get cached responses. */
export function emptyResponseCache() {
  for (const store of Object.values(window.lkhCacheStorage ?? {})) store.clear()
}
