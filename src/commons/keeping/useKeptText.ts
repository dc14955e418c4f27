import { tryOnScopeDispose, useDebounceFn, useEventListener } from '@vueuse/core'
import {
  getCurrentInstance,
  onActivated,
  onDeactivated,
  toValue,
  watch,
  type MaybeRefOrGetter,
  type Ref,
} from 'vue'
import { isBusy } from '../feedback/busy'
import { memberId } from '../member/signedIn'
import { rootVm } from '../rootView'
import { copyOf, isSame } from '../utils/copyOf'
import { isRecord } from '../utils/isRecord'
import { followApp } from '../shell/followApp'
import { changesOver, type Fields } from './changes'
import { readRecords, writeRecord } from './memberRecords'
import { forgetAnswered } from './sendOnce'
import { wantsToGoOn } from './wantsToGoOn'

const name = 'texts'

/** What was typed after the text was sent, or `undefined`. */
function restOf<T>(text: T, sent: unknown): T | undefined {
  if (typeof text !== 'string' || typeof sent !== 'string') return isSame(text, sent) ? undefined : text
  if (!text.startsWith(sent)) return text
  return (text.slice(sent.length).trimStart() as T) || undefined
}

/** Where drafts are stored, by author and storage key. */
export interface Shelf<T> {
  read(writer: string, storageKey: string): T | undefined
  /** Removes the draft if there is no text. */
  write(writer: string, storageKey: string, text?: T): void
  /** The draft including the changes that conflict with those of others; `undefined` if there are none. */
  readOvertaken?(writer: string, storageKey: string): T | undefined
}
export const onDevice: Shelf<any> = {
  read: (writer, storageKey) => readRecords(writer, name)[storageKey],
  write: (writer, storageKey, text) => writeRecord(writer, name, storageKey, text),
}

const originsName = 'textOrigins'

/**
 * Stores only what the author has changed, by field if it is a form. Other fields start with the platform's current
 * values. A change is only restored if nobody has changed that field since, on whatever device.
 */
function changesSince<T>(text: Ref<T>): Shelf<T> {
  if (text.value === undefined) return onDevice
  const isForm = isRecord(text.value)
  const fieldsOf = (value: unknown) => copyOf(isForm ? value : { text: value }) as Fields
  const textOf = (fields: object) => (isForm ? fields : (fields as { text: unknown }).text) as T
  const start = fieldsOf(text.value)
  /** The values that a change was based on, and those that were sent last: these may have been saved without a response. */
  const origins = [start]
  watch(isBusy, () => (origins[1] = fieldsOf(text.value)), { flush: 'sync' })

  const laidOver = (writer: string, storageKey: string) => {
    const kept = onDevice.read(writer, storageKey)
    const madeFrom = readRecords<typeof origins>(writer, originsName)[storageKey]
    return changesOver(start, kept === undefined ? {} : fieldsOf(kept), madeFrom)
  }
  const over = (...changes: Fields[]) => textOf(Object.assign(copyOf(start), ...changes))

  return {
    read(writer, storageKey) {
      const { changes } = laidOver(writer, storageKey)
      return Object.keys(changes).length ? over(changes) : undefined
    },
    readOvertaken(writer, storageKey) {
      const { changes, overtaken } = laidOver(writer, storageKey)
      if (Object.keys(overtaken).length) return over(changes, overtaken)
      // Removes the changes that the platform already has.
      if (onDevice.read(writer, storageKey) !== undefined) this.write(writer, storageKey, over(changes))
      return undefined
    },
    write(writer, storageKey, value) {
      const fields = value === undefined ? start : fieldsOf(value)
      const changed = Object.keys(fields).filter(field => !isSame(fields[field], start[field]))
      const changedOf = (all: typeof start) => Object.fromEntries(changed.map(field => [field, all[field]]))
      writeRecord(writer, originsName, storageKey, changed.length ? origins.map(changedOf) : undefined)
      onDevice.write(writer, storageKey, changed.length ? textOf(changedOf(fields)) : undefined)
    },
  }
}

/**
 * A member may leave while a text is being sent, and open its form again before the response. Then the new field has to
 * be emptied.
 */
const openFields = new Set<(writer: string, storageKey: string, sent: unknown) => void>()

/**
 * Keeps a draft through a reload, a closed app and an expired sign-in, for each member and storage key:
 *
 *     const text = ref('')
 *     const kept = useKeptText(() => `comment/${props.id}`, text)
 *     ...
 *     kept.accepted(sent)   // the server has it
 *
 * The draft is restored at once. It is saved at each pause in typing, and when the field loses focus, the page closes or
 * the client goes into the background.
 *
 * `text` may also hold a form as a plain record. Load the record first and then mount the fields: values that are set
 * after this call count as typed by the member.
 */
export function useKeptText<T>(
  storageKey: MaybeRefOrGetter<string>,
  text: Ref<T>,
  shelf: Shelf<T> = changesSince(text),
) {
  /** The sign-in may expire while somebody types. The draft still belongs to its author. */
  const writer = memberId()
  const empty = copyOf(text.value)
  let openKey = toValue(storageKey)
  let isSaved = true
  let isGone = false

  function save() {
    if (isSaved) return
    isSaved = true
    // After a sign-out the page is emptied. That is no edit.
    if (memberId() === writer)
      shelf.write(writer, openKey, isSame(text.value, empty) ? undefined : text.value)
  }
  function restore() {
    text.value = copyOf(shelf.read(writer, openKey)) ?? copyOf(empty)
    isSaved = true
    const overtaken = shelf.readOvertaken?.(writer, openKey)
    if (overtaken !== undefined) void offer(overtaken, openKey)
  }
  /** Shows that others have changed the same fields, and lets the author choose. */
  async function offer(overtaken: T, at: string) {
    const isWanted = await wantsToGoOn()
    if (isGone || at !== openKey) return
    if (isWanted) text.value = overtaken
    isSaved = false
    save()
  }
  restore()
  /** Another page or tab may have saved a newer draft. */
  function catchUp() {
    if (isSaved && memberId() === writer && !isSame(shelf.read(writer, openKey) ?? empty, text.value))
      restore()
  }

  const saveSoon = useDebounceFn(save, 100)
  watch(
    text,
    () => {
      isSaved = false
      void saveSoon()
    },
    { deep: true, flush: 'sync' },
  )
  watch(
    () => toValue(storageKey),
    next => {
      save()
      openKey = next
      restore()
    },
    { flush: 'sync' },
  )
  useEventListener(document, 'focusout', save)
  useEventListener(window, 'pagehide', save)
  followApp({ pause: save, resume: catchUp })
  rootVm?.$on('signInExpired', save)
  if (getCurrentInstance()) {
    onDeactivated(save)
    onActivated(catchUp)
  }

  function accept(by: string, at: string, sent: unknown) {
    if (by !== writer || at !== openKey) return
    text.value = restOf(text.value, sent) ?? copyOf(empty)
    save()
  }
  openFields.add(accept)
  tryOnScopeDispose(() => {
    save()
    isGone = true
    rootVm?.$off('signInExpired', save)
    openFields.delete(accept)
  })

  return {
    /** Call this before opening something that may end the client, such as the camera. */
    save,
    /** The server has accepted `sent`: deletes the draft but for what was typed since, even if the page is closed by now. */
    accepted(sent: T, sentFrom = openKey) {
      const kept = shelf.read(writer, sentFrom)
      if (kept !== undefined) shelf.write(writer, sentFrom, restOf(kept, sent))
      for (const acceptThere of openFields) acceptThere(writer, sentFrom, sent)
      // The draft is deleted, so an equal text from now on is a new one.
      forgetAnswered()
    },
  }
}
