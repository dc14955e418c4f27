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

/** What was typed since something was sent; nothing when that was all. */
function restOf<T>(text: T, sent: unknown): T | undefined {
  if (typeof text !== 'string' || typeof sent !== 'string') return isSame(text, sent) ? undefined : text
  if (!text.startsWith(sent)) return text
  return (text.slice(sent.length).trimStart() as T) || undefined
}

/** Where kept texts lie, by their writer and place. */
export interface Shelf<T> {
  read(writer: string, place: string): T | undefined
  /** Without a text the place is empty again. */
  write(writer: string, place: string, text?: T): void
  /** The same text with what counts no longer, as others have changed it since; nothing where that is no loss. */
  readOvertaken?(writer: string, place: string): T | undefined
}
export const onDevice: Shelf<any> = {
  read: (writer, place) => readRecords(writer, name)[place],
  write: (writer, place, text) => writeRecord(writer, name, place, text),
}

const originsName = 'textOrigins'

/**
 * Keeps what its writer has changed since the start, by field where it is a form. All else is as it begins the next time:
 * others may have changed it meanwhile. So may the writer on another device: a change counts only over what it was made
 * from.
 */
function changesSince<T>(text: Ref<T>): Shelf<T> {
  if (text.value === undefined) return onDevice
  const isForm = isRecord(text.value)
  const fieldsOf = (value: unknown) => copyOf(isForm ? value : { text: value }) as Fields
  const textOf = (fields: object) => (isForm ? fields : (fields as { text: unknown }).text) as T
  const start = fieldsOf(text.value)
  /** What a change is made from; and what was sent, as it may have arrived without an answer. */
  const origins = [start]
  watch(isBusy, () => (origins[1] = fieldsOf(text.value)), { flush: 'sync' })

  const laidOver = (writer: string, place: string) => {
    const kept = onDevice.read(writer, place)
    const madeFrom = readRecords<typeof origins>(writer, originsName)[place]
    return changesOver(start, kept === undefined ? {} : fieldsOf(kept), madeFrom)
  }
  const over = (...changes: Fields[]) => textOf(Object.assign(copyOf(start), ...changes))

  return {
    read(writer, place) {
      const { changes } = laidOver(writer, place)
      return Object.keys(changes).length ? over(changes) : undefined
    },
    readOvertaken(writer, place) {
      const { changes, overtaken } = laidOver(writer, place)
      if (Object.keys(overtaken).length) return over(changes, overtaken)
      // What the platform has by now is no draft, whoever changes it next.
      if (onDevice.read(writer, place) !== undefined) this.write(writer, place, over(changes))
      return undefined
    },
    write(writer, place, value) {
      const fields = value === undefined ? start : fieldsOf(value)
      const changed = Object.keys(fields).filter(field => !isSame(fields[field], start[field]))
      const changedOf = (all: typeof start) => Object.fromEntries(changed.map(field => [field, all[field]]))
      writeRecord(writer, originsName, place, changed.length ? origins.map(changedOf) : undefined)
      onDevice.write(writer, place, changed.length ? textOf(changedOf(fields)) : undefined)
    },
  }
}

/** Whoever leaves while a text is on its way may be back before the answer, at a field of its own. */
const openFields = new Set<(writer: string, place: string, sent: unknown) => void>()

/**
 * What a member writes survives a reload, a killed app and an expired sign-in, per member and place:
 *
 *     const text = ref('')
 *     const kept = useKeptText(() => `comment/${props.id}`, text)
 *     ...
 *     kept.accepted(sent)   // the server has it
 *
 * The text is back before anyone can type. It is saved at each pause in typing, and at once when the field is left, the
 * page goes, or the member turns away from the client.
 *
 * A form may keep a plain record in place of a text. It has to hold its start by now: whatever is set later counts as
 * written. So the page reads first, and then mounts the fields.
 */
export function useKeptText<T>(
  place: MaybeRefOrGetter<string>,
  text: Ref<T>,
  shelf: Shelf<T> = changesSince(text),
) {
  /** A sign-in may end while somebody writes: the text stays its writer's. */
  const writer = memberId()
  const empty = copyOf(text.value)
  let openPlace = toValue(place)
  let isSaved = true
  let isGone = false

  function save() {
    if (isSaved) return
    isSaved = true
    // What empties the pages of somebody who has gone is nothing that they have written.
    if (memberId() === writer)
      shelf.write(writer, openPlace, isSame(text.value, empty) ? undefined : text.value)
  }
  function restore() {
    text.value = copyOf(shelf.read(writer, openPlace)) ?? copyOf(empty)
    isSaved = true
    const overtaken = shelf.readOvertaken?.(writer, openPlace)
    if (overtaken !== undefined) void offer(overtaken, openPlace)
  }
  /** Others have changed what the writer was at: that shows, and the writer decides. */
  async function offer(overtaken: T, at: string) {
    const isWanted = await wantsToGoOn()
    if (isGone || at !== openPlace) return
    if (isWanted) text.value = overtaken
    isSaved = false
    save()
  }
  restore()
  /** Another page or tab may have written on meanwhile. */
  function catchUp() {
    if (isSaved && memberId() === writer && !isSame(shelf.read(writer, openPlace) ?? empty, text.value))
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
    () => toValue(place),
    next => {
      save()
      openPlace = next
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
    if (by !== writer || at !== openPlace) return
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
    /** Before something opens above the client that may end it, such as the camera. */
    save,
    /** The server has accepted what was sent from a place, even if the page is gone by now. What was typed since stays. */
    accepted(sent: T, sentFrom = openPlace) {
      const kept = shelf.read(writer, sentFrom)
      if (kept !== undefined) shelf.write(writer, sentFrom, restOf(kept, sent))
      for (const acceptThere of openFields) acceptThere(writer, sentFrom, sent)
      // The text is gone: nobody can send it again by mistake.
      forgetAnswered()
    },
  }
}
