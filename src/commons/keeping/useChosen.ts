import { onActivated, onUnmounted, watch, type Ref } from 'vue'
import { fromJson } from '../device/fromJson'
import { dropInTab, keepInTab, readInTab } from '../device/keepCopy'
import { memberId } from '../member/signedIn'

interface Chosen<T> {
  /** Whose choice it is. */
  place: string
  value: T
}

/**
 * A form and the pages that choose for it share a part of the store. A reload leaves only one of them: it finds that part
 * again, and what is chosen arrives in the form.
 *
 *     useChosen('topics', topics)                        // on a page that chooses
 *     const takeTopics = useChosen('topics', topics, place)
 *     takeTopics()                                       // in the form, as soon as it holds its own record
 *
 * A form that begins afresh takes nothing: `takeTopics(false)`.
 */
export function useChosen<T>(name: string, part: Ref<T>, place?: string) {
  const writer = memberId()
  const key = `${writer}_chosen-${name}`
  const kept = fromJson<Chosen<T> | undefined>(readInTab(key), undefined)
  const owner = place ?? kept?.place
  let isTaken = false

  function keep() {
    // What empties the pages of somebody who has gone is no choice.
    if (isTaken && owner !== undefined && memberId() === writer)
      keepInTab(key, JSON.stringify({ place: owner, value: part.value } satisfies Chosen<T>))
  }
  function take(isWanted = true) {
    if (isTaken) return
    if (isWanted && kept && kept.place === owner) part.value = kept.value
    isTaken = true
    keep()
  }
  watch(part, keep, { deep: true, flush: 'sync' })
  if (place === undefined) take()
  else {
    onActivated(keep)
    onUnmounted(() => dropInTab(key))
  }
  return take
}
