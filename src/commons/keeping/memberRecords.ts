import { fromJson } from '../device/fromJson'
import { startPlugin } from '../plugin/plugins'
import { hasShell } from '../shell/host'

const keyOf = (memberId: string, name: string) => `${memberId}_${name}`

/** Records that a member has on this device under one name, by their place. */
export const readRecords = <T>(memberId: string, name: string) =>
  fromJson<Record<string, T>>(localStorage.getItem(keyOf(memberId, name)), {})

/** Without a record the place is empty again. */
export function writeRecord(memberId: string, name: string, place: string, record?: unknown) {
  const { [place]: _, ...others } = readRecords(memberId, name)
  const records = record === undefined ? others : { ...others, [place]: record }
  try {
    if (Object.keys(records).length) localStorage.setItem(keyOf(memberId, name), JSON.stringify(records))
    else localStorage.removeItem(keyOf(memberId, name))
    // The phone app may restart with the storage that it saved last.
    if (hasShell()) startPlugin('storageSaveNativeCache')
  } catch (error) {
    // A full device must not stop what the member does.
    console.error(`${name} of "${place}" could not be kept:`, error)
  }
}

/** Also where the client is served without a secure connection, and `crypto.randomUUID` is missing. */
export const newMark = () =>
  Array.from(crypto.getRandomValues(new Uint32Array(4)), part => part.toString(36)).join('')

/** The mark of work that may be sent again: it stays while the work is the same. */
export const markFor = (work: object, before?: { mark: string; work: object }) =>
  before && JSON.stringify(before.work) === JSON.stringify(work) ? before.mark : newMark()
