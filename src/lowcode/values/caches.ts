import { shallowRef } from 'vue'
import { fromJson } from '@/commons/device/fromJson'
import { keepCopy, keepInTab, readCopy, readInTab } from '@/commons/device/keepCopy'
import { notePageCache } from '@/commons/device/pageStorage'
import type { CacheValue } from '../records/references'
import { isRecord } from '@/commons/utils/isRecord'
import { CookieHelper } from './cookies'
import { isEmpty } from './paths'

interface Cache {
  read(name: string): string | null | undefined
  write(name: string, text: string): unknown
}

const cookies = new CookieHelper()
const caches: Record<CacheValue['type'], Cache> = {
  Storage: { read: readCopy, write: keepCopy },
  session: { read: readInTab, write: keepInTab },
  cookie: { read: cookies.getCookie, write: cookies.setCookie },
}

/** Vue can't observe storage. Reading this value and changing it on each write makes caches reactive. */
const writes = shallowRef(0)

export function readCache({ type, name }: CacheValue) {
  void writes.value
  const text = caches[type]?.read(name) ?? null
  const value = /^[[{]/.test(text ?? '') ? fromJson<unknown>(text, text) : text
  // Used as text, the value is the stored JSON, not "[object Object]".
  return isRecord(value) || Array.isArray(value)
    ? Object.defineProperty(value, 'toString', { value: () => text })
    : value
}

/** Stores records and lists as JSON. Signing out deletes them. */
export function writeCache({ type, name }: CacheValue, value: unknown) {
  if (!caches[type]) return
  const text = typeof value === 'object' ? JSON.stringify(value) : String(value)
  caches[type].write(name, isEmpty(value) ? '' : text)
  notePageCache(type, name)
  writes.value++
}
