import { useIntervalFn } from '@vueuse/shared'
import { watch } from 'vue'
import type { Actions } from '@/store/types'
import { memberId } from '../member/signedIn'
import { rootVm } from '../rootView'
import { markFor, readRecords, writeRecord } from './memberRecords'
import { isRefusal, type Marked } from './sendOnce'

/** Store actions that can send something later: their payload has room for a mark. */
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
/** One that cannot be sent must not keep the others. */
const isWhole = (entry?: Partial<Owed>) => Boolean(entry?.action && entry.mark && entry.work)
const placeOf = (action: string, place: string) => `${action} ${place}`

/** What a page still sends by itself. */
const held = new Set<string>()
const underWay = new Map<string, Promise<void>>()

/**
 * Keeps what a member did on the device until the server has it; it goes out by itself, when the network is back or the
 * client starts again, through a store action:
 *
 *     keepUnsent('handInExam', recordId, form)
 *     releaseUnsent('handInExam', recordId)
 *
 * Until it is released, the page that keeps it sends it by itself, and may keep a newer state in its place. An action
 * that answers false has more to send later.
 */
export function keepUnsent<K extends Sender>(
  action: K,
  place: string,
  work: WorkOf<K> & object,
  owner = memberId(),
) {
  const key = placeOf(action, place)
  held.add(key)
  const mark = markFor(work, readRecords<Owed>(owner, name)[key])
  writeRecord(owner, name, key, { action, mark, work })
}

/** What is owed from a place. */
export const keptUnsent = <K extends Sender>(action: K, place: string, owner = memberId()) =>
  readRecords<Owed>(owner, name)[placeOf(action, place)]?.work as WorkOf<K> | undefined

/** The server has it, or never will. */
export function forgetUnsent(action: Sender, place: string, owner = memberId()) {
  const key = placeOf(action, place)
  held.delete(key)
  writeRecord(owner, name, key)
}

/** The page is gone: what it could not send goes as soon as there is a network. */
export function releaseUnsent(action: Sender, place: string) {
  held.delete(placeOf(action, place))
  void sendUnsent()
}

async function send(owner: string, key: string, { action, mark, work }: Owed) {
  const answered = rootVm.$store.dispatch(action, { ...work, mark } as never) as Promise<unknown> | undefined
  // Another release may have kept it: without the action that it names, it waits for that release.
  const isOver = await answered?.then(answer => answer !== false, isRefusal)
  underWay.delete(key)
  const kept = readRecords<Owed>(owner, name)[key]
  // A page may have kept something newer there meanwhile.
  if (kept && kept.mark !== mark) return sendUnsent()
  if (isOver) writeRecord(owner, name, key)
}

/** Sends what is owed. What the server refuses is over; what does not arrive stays. */
export async function sendUnsent(): Promise<void> {
  const owner = memberId()
  if (!owner || !rootVm.isConnectNetwork) return
  for (const [key, entry] of Object.entries(readRecords<Owed>(owner, name)))
    if (isWhole(entry) && !held.has(key) && !underWay.has(key)) underWay.set(key, send(owner, key, entry))
  await Promise.all(underWay.values())
}

/** Sends what earlier visits could not, whenever a member is there with a network, and now and then on a poor one. */
export function followUnsent() {
  watch(
    () => [rootVm.global.currentUser?.id, rootVm.isConnectNetwork] as const,
    () => void sendUnsent(),
    { immediate: true },
  )
  useIntervalFn(sendUnsent, 30_000)
}
