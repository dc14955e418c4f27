import { onActivated, onUnmounted, watch, type Ref } from 'vue'
import { fromJson } from '../device/fromJson'
import { dropInTab, keepInTab, readInTab } from '../device/keepCopy'
import { thisPage } from '../feedback/thisPage'
import { memberId } from '../member/signedIn'
import { copyOf } from '../utils/copyOf'
import { changesOver, type Fields } from './changes'
import { wantsToGoOn } from './wantsToGoOn'

interface Chosen<T> {
  /** Whose choice it is. */
  place: string
  /** What the form had last, and what it began with: it may begin with either the next time. */
  madeFrom?: T[]
  value: T
}

/**
 * A form and the pages that choose for it share a part of the store, by fields. A reload leaves only one of them: it finds
 * that part again, and what was chosen since arrives in the form, over what the platform has by then.
 *
 *     useChosen('topics', parts)                         // on a page that chooses
 *     const chosen = useChosen('topics', parts, place)
 *     chosen.take()                                      // in the form, as soon as it holds its own record
 *
 * A form that begins afresh takes nothing: `chosen.take(false)`.
 */
export function useChosen<T extends object>(name: string, part: Ref<T>, place?: string) {
  const isForm = place !== undefined
  const here = thisPage()
  const writer = memberId()
  const key = `${writer}_chosen-${name}`
  const readKept = () => fromJson<Chosen<T> | undefined>(readInTab(key), undefined)
  const kept = readKept()
  const owner = place ?? kept?.place
  let start = copyOf(part.value)
  let isTaken = false

  /** What empties the pages of somebody who has gone is no choice, nor is what the next page begins with. */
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
    // What an earlier client has left may have other parts, and no such origin.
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
      // Whoever signs in again is back at the page below it.
      if (memberId() === writer) dropInTab(key)
    })
  }
  return {
    take,
    /** The platform has it, and the writing goes on: from now on this is the start. */
    stored() {
      start = copyOf(part.value)
      keep()
    },
  }
}
