import { useThrottleFn } from '@vueuse/shared'
import { keepCopy } from '../device/keepCopy'
import { emptyResponseCache } from '../http/responseCache'
import { startPlugin } from '../plugin/plugins'
import { hasShell } from '../shell/host'

/*
 * Texts that must outlast the client, whatever room local storage has. What finds none there lies in the device's larger
 * store, until there is room again.
 */

/** "1" while the larger store holds something. Both values take the same room, so that a full storage takes them too. */
const mark = 'unstored'

interface Overflow {
  text: string
  /** What local storage held in its place: once that has changed, this text is the older one. */
  instead: string | null
}
const unstored = new Map<string, string>()
const prefix = `${mark} `
const largerStore = async () => (await import('../device/deviceStore')).deviceStore

/** The phone app may restart with the storage that it saved last. Played seconds would have it save without end. */
const saveInApp = useThrottleFn(() => startPlugin('storageSaveNativeCache'), 5000, true)

async function overflow(key: string, text: string) {
  unstored.set(key, text)
  keepCopy(mark, '1')
  const kept: Overflow = { text, instead: localStorage.getItem(key) }
  await (await largerStore()).setItem(prefix + key, kept)
}

async function endOverflow(key: string) {
  if (!unstored.delete(key)) return
  await (await largerStore()).removeItem(prefix + key)
  if (!unstored.size) keepCopy(mark, '0')
}

const report = (error: unknown) => console.error('the larger store:', error)

export const readText = (key: string) => unstored.get(key) ?? localStorage.getItem(key)

export function writeText(key: string, text: string) {
  // Replies can be asked for again; what a member did cannot.
  const isStored = keepCopy(key, text) || (emptyResponseCache(), keepCopy(key, text))
  void (isStored ? endOverflow(key) : overflow(key, text)).catch(report)
  if (hasShell()) void saveInApp()
}

export function removeText(key: string) {
  localStorage.removeItem(key)
  void endOverflow(key).catch(report)
}

async function readOverflow() {
  if (localStorage.getItem(mark) !== '1' && keepCopy(mark, '0')) return
  const store = await largerStore()
  await store.iterate<Overflow | null, void>((kept, place) => {
    const key = place.slice(prefix.length)
    if (!place.startsWith(prefix) || typeof kept?.text !== 'string' || unstored.has(key)) return
    if (localStorage.getItem(key) === kept.instead) unstored.set(key, kept.text)
  })
  if (!unstored.size) keepCopy(mark, '0')
}

/** Makes the texts of the larger store readable; the client starts with it. */
export const readStoredTexts = () => readOverflow().catch(report)
