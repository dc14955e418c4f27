import { deviceStore } from '../device/deviceStore'
import { inForm } from '../device/fromJson'
import { storageKeys } from '../device/storageKeys'
import { memberId } from '../member/signedIn'
import { copyOf } from '../utils/copyOf'
import { createLine } from '../utils/inTurn'
import type { Shelf } from './useKeptText'

/** What belongs to one draft, by field; `memberId` names its writer. */
export type DraftEntry = Record<string, unknown> & { memberId?: string }
type Drafts = Record<string, DraftEntry>

const key = storageKeys.ask.CACHE_ASK_DATA
/** All drafts lie in one record: changes of it wait for each other. */
const inTurn = createLine()
const readAll = async () => inForm<Drafts>(await deviceStore.getItem(key), {})

/** Several members may write on one device: an entry makes room for that of another writer, and comes back for its own. */
function giveBack(drafts: Drafts, cacheId: string, writer: string) {
  const entry = drafts[cacheId]
  if (!entry?.memberId || entry.memberId === writer) return
  const own = `${cacheId} ${writer}`
  drafts[`${cacheId} ${entry.memberId}`] = entry
  drafts[cacheId] = drafts[own] ?? {}
  delete drafts[own]
}

function change(cacheId: string, writer: string, edit: (entry: DraftEntry) => DraftEntry) {
  const writing = inTurn(async () => {
    const drafts = await readAll()
    giveBack(drafts, cacheId, writer)
    drafts[cacheId] = edit(drafts[cacheId] ?? {})
    await deviceStore.setItem(key, drafts)
  })
  writing.catch(error => console.log('draft:', error))
  return writing
}

/** Keeps one field of a draft. `done` is called at once: the writing goes on by itself. */
export function cacheValue(field: string, value: unknown, cacheId: string, done?: unknown) {
  const kept = copyOf(value || '')
  const writer = memberId()
  void change(cacheId, writer, entry => ({ ...entry, memberId: writer, [field]: kept }))
  if (typeof done === 'function') done()
}

/** Hands over a draft, or all of them without an id. Rejects where they can't be read. */
export function getCacheValue(cacheId: string, callback: (entry?: DraftEntry | Drafts) => void) {
  const writer = memberId()
  return inTurn(async () => {
    const drafts = await readAll()
    if (cacheId) giveBack(drafts, cacheId, writer)
    const isEmpty = !Object.keys(drafts).length
    callback(cacheId && !isEmpty ? drafts[cacheId] : drafts)
  })
}

export function removeCacheById(cacheId: string) {
  void change(cacheId, memberId(), () => ({}))
}

/** The drafts as they were read last, for pages that have to show them at once. What can't be read is not written over. */
let opened: Drafts | undefined = {}

/** Reads the drafts before a page opens that writes some: `beforeEnter: openDrafts`. */
export const openDrafts = async () => {
  const read = () => inTurn(readAll)
  opened = await read()
    .catch(read)
    .catch(error => void console.log('drafts:', error))
}

/** Lets `useKeptText` keep its texts here, in the fields that the draft has. */
export const draftShelf = <T>(
  toEntry: (text: T) => DraftEntry,
  toText: (entry: DraftEntry) => T,
): Shelf<T> => ({
  read(writer, cacheId) {
    if (!opened) return undefined
    giveBack(opened, cacheId, writer)
    const { memberId: _, ...entry } = opened[cacheId] ?? {}
    return Object.keys(entry).length ? toText(entry) : undefined
  },
  write(writer, cacheId, text) {
    if (!opened) return undefined
    const entry = text === undefined ? {} : { ...copyOf(toEntry(text)), memberId: writer }
    giveBack(opened, cacheId, writer)
    opened[cacheId] = entry
    return change(cacheId, writer, () => entry)
  },
})
