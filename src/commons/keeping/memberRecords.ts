import { useThrottleFn } from '@vueuse/core'
import { fromJson } from '../device/fromJson'
import { emptyResponseCache } from '../http/responseCache'
import { startPlugin } from '../plugin/plugins'
import { hasShell } from '../shell/host'

const keyOf = (memberId: string, name: string) => `${memberId}_${name}`

/** What a full device has no room for lasts as long as the client runs. */
const unstored = new Map<string, string>()

/** The phone app may restart with the storage that it saved last. Played seconds would have it save without end. */
const saveInApp = useThrottleFn(() => startPlugin('storageSaveNativeCache'), 5000, true)

function fits(key: string, text: string) {
  try {
    localStorage.setItem(key, text)
    return true
  } catch {
    return false
  }
}

function store(key: string, text: string) {
  unstored.delete(key)
  if (!fits(key, text)) {
    // Replies can be asked for again; what a member did cannot.
    emptyResponseCache()
    if (!fits(key, text)) return void unstored.set(key, text)
  }
  if (hasShell()) void saveInApp()
}

/** Records that a member has on this device under one name, by their place. */
export function readRecords<T>(memberId: string, name: string) {
  const key = keyOf(memberId, name)
  return fromJson<Record<string, T>>(unstored.get(key) ?? localStorage.getItem(key), {})
}

/** Without a record the place is empty again. */
export function writeRecord(memberId: string, name: string, place: string, record?: unknown) {
  const { [place]: _, ...others } = readRecords(memberId, name)
  store(keyOf(memberId, name), JSON.stringify(record === undefined ? others : { ...others, [place]: record }))
}

/** Also where the client is served without a secure connection, and `crypto.randomUUID` is missing. */
export const newMark = () =>
  Array.from(crypto.getRandomValues(new Uint32Array(4)), part => part.toString(36)).join('')

/** The mark of work that may be sent again: it stays while the work is the same. */
export const markFor = (work: object, before?: { mark: string; work: object }) =>
  before && JSON.stringify(before.work) === JSON.stringify(work) ? before.mark : newMark()
