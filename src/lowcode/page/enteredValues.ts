import { useEventListener } from '@vueuse/core'
import { onUnmounted } from 'vue'
import { newMark } from '@/commons/keeping/memberRecords'
import { onDevice } from '@/commons/keeping/useKeptText'
import { isLedAway, memberId } from '@/commons/member/signedIn'
import { rootVm } from '@/commons/rootView'
import { followApp } from '@/commons/shell/followApp'
import { copyOf } from '@/commons/utils/copyOf'
import { hasBegunAnew } from '../actions/page/refresh'
import {
  answered,
  claim,
  claimedByMember,
  isAskedFor,
  meets,
  nextAct,
  unsavedClaims,
  type Place,
} from './claims'
import type { PageInterface } from './pageInterface'
import { isOfComponent, openTab, put, valueAt } from './places'

interface Entered {
  at: number
  entries: [Place, unknown][]
  /** Where on the member's way it was entered, if it is for this place alone. */
  opening?: string
}

const longest = 24 * 3600_000

/** Marks the page's place on the member's way. A page that is loaded anew there finds it again. */
function markOpening(): string {
  const { opening = newMark() } = (history.state ?? {}) as { opening?: string }
  history.replaceState({ ...history.state, opening }, '')
  return opening
}

/**
 * What a member has claimed on a page waits for its next opening if the sign-in or maintenance leads them away. Should the
 * phone discard the page, it waits at this place of their way. Every other opening begins with the page's own records.
 */
export function useEnteredValues(page: PageInterface) {
  const writer = memberId()
  const opening = markOpening()
  // The same form of another record is another place.
  const parameters = page.varMap.paramList.map(({ id, value }) => [id, value])
  const shelfPlace = `configured/${page.pageId}/${JSON.stringify(parameters)}`

  let isKeptHere = false
  function forgetHere() {
    if (isKeptHere) onDevice.write(writer, shelfPlace)
    isKeptHere = false
  }
  function keep(here?: string) {
    if (memberId() !== writer) return
    const written = unsavedClaims(page).filter(isOfComponent)
    if (!written.some(([, , part]) => part !== openTab)) return forgetHere()
    // What it belongs to may lie in the page's variables.
    const all = [...written, ...claimedByMember(page).filter(place => !isOfComponent(place))]
    const entries = all.flatMap((place): Entered['entries'] => {
      const value = valueAt(page, place)
      return value === undefined ? [] : [[place, value]]
    })
    onDevice.write(writer, shelfPlace, { at: Date.now(), entries, opening: here } satisfies Entered)
    isKeptHere = here !== undefined
  }
  const keepHere = () => (hasBegunAnew() ? forgetHere() : keep(opening))
  useEventListener(window, 'pagehide', keepHere)
  followApp({ pause: keepHere })
  const keepForNext = () => keep()
  rootVm.$on('signInExpired', keepForNext)
  onUnmounted(() => {
    rootVm.$off('signInExpired', keepForNext)
    if (rootVm.$store.state.login.isLogin && isLedAway(rootVm.$router.currentRoute.value)) keep()
    // Whoever leaves by themselves has done with it.
    else forgetHere()
  })

  /** To be called once the page has done what it begins with. */
  return async function putBack() {
    const entered: Entered | undefined = copyOf(onDevice.read(writer, shelfPlace))
    if (!entered) return
    const { at, entries = [], opening: here = opening } = entered
    const isOld = Date.now() - at > longest
    if (here !== opening && !isOld) return
    onDevice.write(writer, shelfPlace)
    if (isOld) return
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
