import { deviceStore } from '../device/deviceStore'
import { inForm } from '../device/fromJson'
import { storageKeys } from '../device/storageKeys'
import { memberId } from '../member/signedIn'
import { within } from '../utils/calls'
import { copyOf } from '../utils/copyOf'
import { createLine } from '../utils/inTurn'
import { readRecords, writeRecord } from './memberRecords'
import { onDevice, type Shelf } from './useKeptText'

/** One draft by its fields; `memberId` is its author. */
export type DraftEntry = Record<string, unknown> & {
  memberId?: string
  /** Only a copy: the draft itself is stored by `useKeptText`. */
  isCopy?: true
}
type Drafts = Record<string, DraftEntry>

const key = storageKeys.ask.CACHE_ASK_DATA
/** All drafts are one stored record, so its changes run one after another to avoid lost updates. */
const inTurn = createLine()
const readAll = async () => inForm<Drafts>(await deviceStore.getItem(key), {})

/**
 * Several members may use one device. A draft of another author moves to a key with their id; the writer's own moves
 * back.
 */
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

/** Saves one field of a draft. `done` is called at once, before the draft is stored. */
export function cacheValue(field: string, value: unknown, cacheId: string, done?: unknown) {
  const kept = copyOf(value || '')
  const writer = memberId()
  change(cacheId, writer, entry => ({ ...entry, memberId: writer, [field]: kept }))
  if (typeof done === 'function') done()
}

/** Passes one draft to `callback`, or all of them if there is no id. Rejects if they cannot be read. */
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

/** The record that lists which drafts have a copy in this cache. */
const copied = 'draftCopies'

/** The drafts as they were when the client started. */
let opened: Drafts | undefined
let opening: Promise<void> | undefined
const longestWait = 3000

/**
 * Earlier releases only know this cache, and a company may go back to one for a while. A draft here that is not marked as
 * a copy was then written by such a release, and replaces the one that `useKeptText` has. This is only certain at the
 * start, before another tab writes.
 */
function giveWay(drafts: Drafts, writer: string) {
  for (const storageKey of Object.keys(readRecords(writer, copied))) {
    giveBack(drafts, storageKey, writer)
    const entry = drafts[storageKey]
    if (entry && !entry.isCopy)
      onDevice.write(writer, storageKey, Object.keys(entry).length ? undefined : null)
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

/** Loads the drafts before a page opens that edits them: `beforeEnter: openDrafts`. Gives up after `longestWait`. */
export const openDrafts = () => (opening ??= within(open(), longestWait))

/**
 * Storage for `useKeptText` that also writes each draft to this cache, in the fields that earlier releases read. A draft
 * that was sent is stored as `null`: so it does not come back if the client was closed before the cache was emptied.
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
    read(writer, storageKey) {
      const kept = onDevice.read(writer, storageKey)
      if (kept !== undefined) return kept ?? undefined
      if (opened) giveBack(opened, storageKey, writer)
      const { memberId: _, isCopy: _isCopy, ...entry } = opened?.[storageKey] ?? {}
      return Object.keys(entry).length ? toText(entry) : undefined
    },
    write(writer, storageKey, text) {
      delete opened?.[storageKey]
      onDevice.write(writer, storageKey, text ?? null)
      writeRecord(writer, copied, storageKey)
      copy(writer, storageKey, text)
    },
  }
}
