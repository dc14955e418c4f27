import { fromJson, inForm } from '../device/fromJson'
import { readText, writeText } from './storedText'

const keyOf = (memberId: string, name: string) => `${memberId}_${name}`

/** A member's records of one kind on this device, by storage key. */
export function readRecords<T>(memberId: string, name: string) {
  return inForm<Record<string, T>>(fromJson<unknown>(readText(keyOf(memberId, name)), {}), {})
}

/** Removes the record if none is given. */
export function writeRecord(memberId: string, name: string, storageKey: string, record?: unknown) {
  const { [storageKey]: _, ...others } = readRecords(memberId, name)
  writeText(
    keyOf(memberId, name),
    JSON.stringify(record === undefined ? others : { ...others, [storageKey]: record }),
  )
}

/** A new idempotency key. `crypto.randomUUID` is missing where the client is served without HTTPS. */
export const newMark = () =>
  Array.from(crypto.getRandomValues(new Uint32Array(4)), part => part.toString(36)).join('')

/** The idempotency key for a retry: the same one as long as the content is the same. */
export const markFor = (work: object, before?: { mark: string; work: object }) =>
  before && JSON.stringify(before.work) === JSON.stringify(work) ? before.mark : newMark()
