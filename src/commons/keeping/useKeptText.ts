import { tryOnScopeDispose, useDebounceFn, useEventListener } from '@vueuse/core'
import { onDeactivated, toValue, watch, type MaybeRefOrGetter, type Ref } from 'vue'
import { memberId } from '../member/signedIn'
import { followApp } from '../shell/followApp'
import { readRecords, writeRecord } from './memberRecords'

const name = 'texts'
const isBlank = (text: unknown) => text === undefined || text === null || text === ''

/**
 * What a member writes survives a reload, a killed app and an expired sign-in, per member and place:
 *
 *     const text = ref('')
 *     const kept = useKeptText(() => `comment/${props.id}`, text)
 *     ...
 *     kept.accepted(sent)   // the server has it
 *
 * The text is back before anyone can type. It is saved at each pause in typing, and at once when the field is left, the
 * page goes, or the member turns away from the client. A form may keep a plain record in place of a text.
 */
export function useKeptText<T>(place: MaybeRefOrGetter<string>, text: Ref<T>) {
  /** A sign-in may end while somebody writes: the text stays its writer's. */
  const writer = memberId()
  const empty = structuredClone(text.value)
  let openPlace = toValue(place)
  let isSaved = true

  function save() {
    if (isSaved) return
    isSaved = true
    const isEmpty = isBlank(text.value) || JSON.stringify(text.value) === JSON.stringify(empty)
    writeRecord(writer, name, openPlace, isEmpty ? undefined : text.value)
  }
  function restore() {
    text.value = readRecords<T>(writer, name)[openPlace] ?? structuredClone(empty)
    isSaved = true
  }
  restore()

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
  followApp({ pause: save })
  onDeactivated(save)
  tryOnScopeDispose(save)

  return {
    /** Before something opens above the client that may end it, such as the camera. */
    save,
    /** The server has accepted what was sent. What was typed since stays. */
    accepted(sent: T) {
      const now = text.value
      if (typeof now === 'string' && typeof sent === 'string' && now.startsWith(sent))
        text.value = now.slice(sent.length).trimStart() as T
      else if (JSON.stringify(now) === JSON.stringify(sent)) text.value = structuredClone(empty)
      save()
    },
  }
}
