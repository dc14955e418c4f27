import { onActivated, onUnmounted, watch, type Ref } from 'vue'
import { fromJson } from '../device/fromJson'
import { dropInTab, keepInTab, readInTab } from '../device/keepCopy'
import { thisPage } from '../feedback/thisPage'
import { memberId } from '../member/signedIn'
import { copyOf } from '../utils/copyOf'
import { changesOver, type Fields } from './changes'
import { wantsToGoOn } from './wantsToGoOn'

interface Chosen<T> {
  /** The storage key of the form that the choice is for. */
  place: string
  /** The form's last values and its first ones: after a reload the form may start with either. */
  madeFrom?: T[]
  value: T
}

/**
 * A form and the pages on which its members, topics or other parts are chosen share a part of the store. After a reload
 * only one of these pages is open. It restores that part, and the form merges what was chosen into its current record.
 *
 *     useChosen('topics', parts)                         // on a page that chooses
 *     const chosen = useChosen('topics', parts, storageKey)
 *     chosen.take()                                      // in the form, as soon as it has loaded its record
 *
 * A form that starts empty ignores earlier choices: `chosen.take(false)`.
 */
export function useChosen<T extends object>(name: string, part: Ref<T>, storageKey?: string) {
  const isForm = storageKey !== undefined
  const here = thisPage()
  const writer = memberId()
  const key = `${writer}_chosen-${name}`
  const readKept = () => fromJson<Chosen<T> | undefined>(readInTab(key), undefined)
  const kept = readKept()
  const owner = storageKey ?? kept?.place
  let start = copyOf(part.value)
  let isTaken = false

  /** Ignores changes of the store that are not the member's choice: after a sign-out, or by the next page. */
  const counts = () => isTaken && memberId() === writer && (isForm || here.isOpen())
  function keep() {
    if (owner === undefined || !counts()) return
    const { value } = part
    const madeFrom = isForm ? [value, start] : (readKept() ?? kept)?.madeFrom
    keepInTab(key, JSON.stringify({ place: owner, madeFrom, value } satisfies Chosen<T>))
  }
  function layOver({ madeFrom, value }: Chosen<T>) {
    const { changes, overtaken } = changesOver(start as Fields, value as Fields, madeFrom as Fields[])
    if (Object.keys(changes).length) part.value = { ...part.value, ...changes }
    if (Object.keys(overtaken).length)
      void wantsToGoOn().then(isWanted => {
        if (isWanted && counts()) part.value = { ...part.value, ...overtaken }
      })
  }
  function take(isWanted = true) {
    if (isTaken) return
    // Choices saved by earlier releases have no `madeFrom`, and may have other fields.
    const known = isWanted && kept?.madeFrom && kept.place === owner ? kept : undefined
    start = copyOf(part.value)
    if (known && isForm) layOver(known)
    else if (known) part.value = known.value
    isTaken = true
    keep()
  }
  watch(part, keep, { deep: true, flush: 'sync' })
  if (!isForm) take()
  else {
    onActivated(keep)
    onUnmounted(() => {
      isTaken = false
      // Kept if the sign-in has expired: the member comes back and goes on.
      if (memberId() === writer) dropInTab(key)
    })
  }
  return {
    take,
    /** The platform has saved the form, and the member goes on editing: later changes are compared with this version. */
    stored() {
      start = copyOf(part.value)
      keep()
    },
  }
}
