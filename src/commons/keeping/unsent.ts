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
const placeOf = (action: string, place: string) => `${action} ${place}`

/** What a page still sends by itself, or what is on its way. */
const held = new Set<string>()

/**
 * Keeps what a member did on the device until the server has it; it goes out by itself, when the network is back or the
 * client starts again, through a store action:
 *
 *     keepUnsent('handInExam', recordId, form)
 *     releaseUnsent('handInExam', recordId)
 *
 * Until it is released, the page that keeps it sends it by itself, and may keep a newer state in its place.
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

/** The server has it, or never will. */
export function forgetUnsent(action: Sender, place: string, owner = memberId()) {
  const key = placeOf(action, place)
  held.delete(key)
  writeRecord(owner, name, key)
}

/** The page is gone: what it could not send goes as soon as there is a network. */
export function releaseUnsent(action: Sender, place: string, owner = memberId()) {
  held.delete(placeOf(action, place))
  void sendUnsent(owner)
}

/** Sends what is owed. What the server refuses is over; what does not arrive stays. */
export async function sendUnsent(owner = memberId()): Promise<void> {
  if (!owner || !rootVm.isConnectNetwork) return
  const owed = Object.entries(readRecords<Owed>(owner, name)).filter(([key]) => !held.has(key))
  await Promise.all(
    owed.map(async ([key, { action, mark, work }]) => {
      held.add(key)
      try {
        await rootVm.$store.dispatch(action, { ...work, mark } as never)
        writeRecord(owner, name, key)
      } catch (failure) {
        if (isRefusal(failure)) writeRecord(owner, name, key)
      } finally {
        held.delete(key)
      }
    }),
  )
}

/** Sends what earlier visits could not, whenever a member is there with a network. */
export const followUnsent = () =>
  watch(
    () => [rootVm.global.currentUser?.id, rootVm.isConnectNetwork] as const,
    ([owner]) => void sendUnsent(owner),
    { immediate: true },
  )
