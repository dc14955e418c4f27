import { deviceStore } from '../device/deviceStore'
import { inForm } from '../device/fromJson'
import { storageKeys } from '../device/storageKeys'
import { memberId } from '../member/signedIn'
import { within } from '../utils/calls'
import { copyOf } from '../utils/copyOf'
import { createLine } from '../utils/inTurn'
import { readRecords, writeRecord } from './memberRecords'
import { onDevice, type Shelf } from './useKeptText'

/** What belongs to one draft, by field; `memberId` names its writer. */
export type DraftEntry = Record<string, unknown> & {
  memberId?: string
  /** The text itself lies on the device. */
  isCopy?: true
}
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

function change(
  cacheId: string,
  writer: string,
  edit: (entry: DraftEntry) => DraftEntry,
  changed?: () => void,
) {
  inTurn(async () => {
    const drafts = await readAll()
    giveBack(drafts, cacheId, writer)
    drafts[cacheId] = edit(drafts[cacheId] ?? {})
    await deviceStore.setItem(key, drafts)
    changed?.()
  }).catch(error => console.log('draft:', error))
}

/** Keeps one field of a draft. `done` is called at once: the writing goes on by itself. */
export function cacheValue(field: string, value: unknown, cacheId: string, done?: unknown) {
  const kept = copyOf(value || '')
  const writer = memberId()
  change(cacheId, writer, entry => ({ ...entry, memberId: writer, [field]: kept }))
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
  change(cacheId, memberId(), () => ({}))
}

/** Which texts have a copy here. */
const copied = 'draftCopies'

/** What earlier visits have left here. */
let opened: Drafts | undefined
let opening: Promise<void> | undefined
const longestWait = 3000

/**
 * Earlier clients know the cache alone, and may be back for a while: what stands here in place of a copy is newer than the
 * text on the device. That is so now, and no longer once another tab has written.
 */
function giveWay(drafts: Drafts, writer: string) {
  for (const place of Object.keys(readRecords(writer, copied))) {
    giveBack(drafts, place, writer)
    const entry = drafts[place]
    if (entry && !entry.isCopy) onDevice.write(writer, place, Object.keys(entry).length ? undefined : null)
  }
}

async function open() {
  try {
    opened = await inTurn(readAll)
    giveWay(opened, memberId())
  } catch (error) {
    console.log('drafts:', error)
    opening = undefined
  }
}

/** Reads it before a page opens that writes some: `beforeEnter: openDrafts`. A store without an answer holds up one page. */
export const openDrafts = () => (opening ??= within(open(), longestWait))

/**
 * Lets `useKeptText` keep its texts with all others, and a copy of each here, in the fields that the draft has. A text that
 * was sent is `null` there: the cache may have been lost before it could be emptied.
 */
export function draftShelf<T>(
  toEntry: (text: T) => DraftEntry,
  toText: (entry: DraftEntry) => T,
): Shelf<T> & { copy: Shelf<T>['write'] } {
  const copy: Shelf<T>['write'] = (writer, cacheId, text) => {
    const entry: DraftEntry =
      text === undefined ? {} : { ...copyOf(toEntry(text)), memberId: writer, isCopy: true }
    change(
      cacheId,
      writer,
      () => entry,
      () => writeRecord(writer, copied, cacheId, true),
    )
  }
  return {
    copy,
    read(writer, place) {
      const kept = onDevice.read(writer, place)
      if (kept !== undefined) return kept ?? undefined
      if (opened) giveBack(opened, place, writer)
      const { memberId: _, isCopy: _isCopy, ...entry } = opened?.[place] ?? {}
      return Object.keys(entry).length ? toText(entry) : undefined
    },
    write(writer, place, text) {
      delete opened?.[place]
      onDevice.write(writer, place, text ?? null)
      writeRecord(writer, copied, place)
      copy(writer, place, text)
    },
  }
}
