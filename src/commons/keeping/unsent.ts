import { useIntervalFn } from '@vueuse/shared'
import { watch } from 'vue'
import type { Actions } from '@/store/types'
import { memberId } from '../member/signedIn'
import { rootVm } from '../rootView'
import { markFor, readRecords, writeRecord } from './memberRecords'
import { isRefusal, type Marked } from './sendOnce'

/** Store actions that can be used for a later retry: their payload accepts an idempotency key. */
type Sender = {
  [K in keyof Actions]: Actions[K] extends (work: infer W extends Partial<Marked>) => unknown
    ? W extends object
      ? K
      : never
    : never
}[keyof Actions]
type WorkOf<K extends Sender> = Actions[K] extends (work: infer W) => unknown ? W : never

interface Owed {
  action: Sender
  mark: string
  work: object
}

const name = 'unsent'
/** An incomplete entry is skipped, so that it does not block the others. */
const isWhole = (entry?: Partial<Owed>) => Boolean(entry?.action && entry.mark && entry.work)
const keyOf = (action: string, storageKey: string) => `${action} ${storageKey}`

/** Entries that an open page still sends itself. */
const held = new Set<string>()
const underWay = new Map<string, Promise<void>>()

/**
 * An outbox: keeps what a member did on the device until the server has it. It is sent by a store action when the network
 * is back or the client starts again:
 *
 *     keepUnsent('handInExam', recordId, form)
 *     releaseUnsent('handInExam', recordId)
 *
 * Until `releaseUnsent`, only the page sends it, and may replace it by a newer version. An action that resolves to
 * `false` has more to send: the entry stays.
 */
export function keepUnsent<K extends Sender>(
  action: K,
  storageKey: string,
  work: WorkOf<K> & object,
  owner = memberId(),
) {
  const key = keyOf(action, storageKey)
  held.add(key)
  const mark = markFor(work, readRecords<Owed>(owner, name)[key])
  writeRecord(owner, name, key, { action, mark, work })
}

/** What is waiting to be sent. */
export const keptUnsent = <K extends Sender>(action: K, storageKey: string, owner = memberId()) =>
  readRecords<Owed>(owner, name)[keyOf(action, storageKey)]?.work as WorkOf<K> | undefined

/** The server has it, or never will. */
export function forgetUnsent(action: Sender, storageKey: string, owner = memberId()) {
  const key = keyOf(action, storageKey)
  held.delete(key)
  writeRecord(owner, name, key)
}

/** The page is closed: from now on the client sends the entry. */
export function releaseUnsent(action: Sender, storageKey: string) {
  held.delete(keyOf(action, storageKey))
  void sendUnsent()
}

async function send(owner: string, key: string, { action, mark, work }: Owed) {
  const answered = rootVm.$store.dispatch(action, { ...work, mark } as never) as Promise<unknown> | undefined
  // If this release lacks the action, the entry waits for one that has it.
  const isOver = await answered?.then(answer => answer !== false, isRefusal)
  underWay.delete(key)
  const kept = readRecords<Owed>(owner, name)[key]
  // A page may have saved a newer version meanwhile.
  if (kept && kept.mark !== mark) return sendUnsent()
  if (isOver) writeRecord(owner, name, key)
}

/**
 * Sends everything that is waiting. An entry is removed when the server has accepted or refused it; after a network error
 * it stays.
 */
export async function sendUnsent(): Promise<void> {
  const owner = memberId()
  if (!owner || !rootVm.isConnectNetwork) return
  for (const [key, entry] of Object.entries(readRecords<Owed>(owner, name)))
    if (isWhole(entry) && !held.has(key) && !underWay.has(key)) underWay.set(key, send(owner, key, entry))
  await Promise.all(underWay.values())
}

/** Sends what is waiting when a member signs in or the network comes back, and every 30 seconds. */
export function followUnsent() {
  watch(
    () => [rootVm.global.currentUser?.id, rootVm.isConnectNetwork] as const,
    () => void sendUnsent(),
    { immediate: true },
  )
  useIntervalFn(sendUnsent, 30_000)
}
