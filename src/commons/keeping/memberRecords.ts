import { fromJson, inForm } from '../device/fromJson'
import { readText, writeText } from './storedText'

const keyOf = (memberId: string, name: string) => `${memberId}_${name}`

/** Records that a member has on this device under one name, by their place. */
export function readRecords<T>(memberId: string, name: string) {
  return inForm<Record<string, T>>(fromJson<unknown>(readText(keyOf(memberId, name)), {}), {})
}

/** Without a record the place is empty again. */
export function writeRecord(memberId: string, name: string, place: string, record?: unknown) {
  const { [place]: _, ...others } = readRecords(memberId, name)
  writeText(
    keyOf(memberId, name),
    JSON.stringify(record === undefined ? others : { ...others, [place]: record }),
  )
}

/** Also where the client is served without a secure connection, and `crypto.randomUUID` is missing. */
export const newMark = () =>
  Array.from(crypto.getRandomValues(new Uint32Array(4)), part => part.toString(36)).join('')

/** The mark of work that may be sent again: it stays while the work is the same. */
export const markFor = (work: object, before?: { mark: string; work: object }) =>
  before && JSON.stringify(before.work) === JSON.stringify(work) ? before.mark : newMark()
