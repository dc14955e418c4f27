import { onUnmounted } from 'vue'
import { onDevice } from '@/commons/keeping/useKeptText'
import { memberId } from '@/commons/member/signedIn'
import { rootVm } from '@/commons/rootView'
import { copyOf } from '@/commons/utils/copyOf'
import { answered, claim, claimedByMember, isAskedFor, meets, nextAct, type Place } from './claims'
import type { PageInterface } from './pageInterface'
import { put, valueAt } from './places'

interface Entered {
  at: number
  entries: [Place, unknown][]
}

const longest = 24 * 3600_000

/**
 * Should the sign-in end while a member fills in a page, what they have claimed waits for the next one. Every other
 * opening of the page begins with the page's own records.
 */
export function useEnteredValues(page: PageInterface) {
  const writer = memberId()
  // The same form of another record is another place.
  const parameters = page.varMap.paramList.map(({ id, value }) => [id, value])
  const shelfPlace = `configured/${page.pageId}/${JSON.stringify(parameters)}`

  function keep() {
    const entries = claimedByMember(page).flatMap((place): Entered['entries'] => {
      const value = valueAt(page, place)
      return value === undefined ? [] : [[place, value]]
    })
    if (entries.length) onDevice.write(writer, shelfPlace, { at: Date.now(), entries } satisfies Entered)
  }
  rootVm.$on('signInExpired', keep)
  onUnmounted(() => rootVm.$off('signInExpired', keep))

  /** To be called once the page has done what it begins with. */
  return async function putBack() {
    const entered: Entered | undefined = copyOf(onDevice.read(writer, shelfPlace))
    if (!entered) return
    onDevice.write(writer, shelfPlace)
    const { at, entries = [] } = entered
    if (Date.now() - at > longest) return
    // What a list still reads would take the place of what was written in it.
    const isWanted = (place: Place) => entries.some(([one]) => meets(one, place))
    if (isAskedFor(page, isWanted)) await answered(page, isWanted)
    const doer = { ...nextAct(), isPutBack: true }
    for (const [place, value] of entries) {
      claim(page, doer, place)
      put(page, place, value, true)
    }
  }
}
