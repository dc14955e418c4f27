import { useThrottleFn } from '@vueuse/shared'
import { dropCopy, keepCopy, readCopy } from '../device/keepCopy'
import { emptyResponseCache } from '../http/responseCache'
import { startPlugin } from '../plugin/plugins'
import { hasShell } from '../shell/host'
import { within } from '../utils/calls'

/*
 * Texts that must not be lost when local storage is full. They then stay in memory and in the device's larger store,
 * until local storage has room again.
 */

/** "1" while the larger store holds a text, else "0". Never removed, so that it can be changed when local storage is full. */
const mark = 'unstored'

interface Overflow {
  text: string
  /** What local storage had under this key then. If that has changed, this text is stale. */
  instead: string | null
}
/** The keys of the texts in the larger store. */
const overflown = new Set<string>()
const prefix = `${mark} `
const largerStore = async () => (await import('../device/deviceStore')).deviceStore

/** The phone app may restart with the local storage that it saved last. Throttled, as players write every second. */
const saveInApp = useThrottleFn(() => startPlugin('storageSaveNativeCache'), 5000, true)

async function overflow(key: string, text: string) {
  overflown.add(key)
  keepCopy(mark, '1')
  const kept: Overflow = { text, instead: localStorage.getItem(key) }
  await (await largerStore()).setItem(prefix + key, kept)
}

async function endOverflow(key: string) {
  if (!overflown.delete(key)) return
  await (await largerStore()).removeItem(prefix + key)
  if (!overflown.size) keepCopy(mark, '0')
}

const report = (error: unknown) => console.error('the larger store:', error)

export const readText = readCopy

export function writeText(key: string, text: string) {
  // Cached responses can be loaded again, a member's input cannot.
  const isStored = keepCopy(key, text) || (emptyResponseCache(), keepCopy(key, text))
  void (isStored ? endOverflow(key) : overflow(key, text)).catch(report)
  if (hasShell()) void saveInApp()
}

export function removeText(key: string) {
  dropCopy(key)
  void endOverflow(key).catch(report)
}

async function readOverflow() {
  if (localStorage.getItem(mark) !== '1' && keepCopy(mark, '0')) return
  const store = await largerStore()
  const found = new Map<string, Overflow | null>()
  await store.iterate<Overflow | null, void>((kept, storedKey) => {
    if (storedKey.startsWith(prefix)) found.set(storedKey.slice(prefix.length), kept)
  })
  for (const [key, kept] of found) {
    // This text was written while the larger store was still loading, so it is newer.
    if (overflown.has(key)) continue
    overflown.add(key)
    const isNewest = typeof kept?.text === 'string' && localStorage.getItem(key) === kept.instead
    if (!isNewest || keepCopy(key, kept.text)) void endOverflow(key).catch(report)
  }
  if (!overflown.size) keepCopy(mark, '0')
}

const longestWait = 3000

/** Loads the texts of the larger store; called at the start. */
export const readStoredTexts = () => within(readOverflow().catch(report), longestWait)
