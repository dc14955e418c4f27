import { useEventListener } from '@vueuse/core'
import { onUnmounted, ref } from 'vue'
import { newMark } from '@/commons/keeping/memberRecords'
import { onDevice } from '@/commons/keeping/useKeptText'
import { isLedAway, memberId } from '@/commons/member/signedIn'
import { rootVm } from '@/commons/rootView'
import { followApp } from '@/commons/shell/followApp'
import { within } from '@/commons/utils/calls'
import { copyOf } from '@/commons/utils/copyOf'
import { hasBegunAnew } from '../actions/page/refresh'
import type { InterfaceBinding } from '../records/lists'
import { nodesByUid } from '../values/nodes'
import { isSameValue } from '../values/paths'
import {
  answered,
  claim,
  claimsAt,
  enteredOn,
  hasWritten,
  nextAct,
  readAt,
  type Claim,
  type Doer,
  type Place,
} from './claims'
import { broughtToSend, noteOpened, openedAt, recordsOn } from './origins'
import type { PageInterface } from './pageInterface'
import { meets, placeOfReference, put, valueAt, valuePlace } from './places'
import { isSentByTap, sendingsOf } from './sentByTaps'
import { awaitedOn, unsentOn } from './unsent'

interface Entry {
  place: Place
  value: unknown
  /** What the page had read there. */
  madeFrom?: unknown
  /** The record of the card that it stands in. */
  owner?: unknown
  /** A tap has put it there, still to be sent. It says what the rest is about, whatever the page has read there. */
  isPut?: boolean
  /** The record that the tap has opened there. */
  opened?: string
}
interface Entered {
  at: number
  /** Earlier clients kept pairs, and not what they were made from. */
  entries?: (Entry | [Place, unknown])[]
  /** The records that the page had read, or what it had read where none has an id. */
  records?: string[]
  read?: [Place, unknown][]
  /** Where on the member's way it was entered, if it is for this place alone. */
  opening?: string
  /** As earlier clients kept it: by component, with all variables of the page. */
  values?: Record<string, unknown>
  variables?: [id: string, value: unknown][]
}

type Found = Omit<Entered, 'entries'> & { entries: Entry[] }

const ownerOf = (page: PageInterface, place: Place) =>
  place.length > 4 ? valueAt(page, [...place.slice(0, 4), 'id']) : undefined

/** Where the page reads nothing, there is nothing newer. */
const isMadeFrom = (now: unknown, madeFrom: unknown) => now === undefined || isSameValue(now, madeFrom)

/** What the page has read of all that it sends, but for what the member has written since. */
const readToSend = (page: PageInterface) =>
  sendingsOf(page)
    .flat()
    .flatMap((source): [Place, unknown][] => {
      const place = placeOfReference(page, source)
      const isRead = place && !enteredOn(page, place).length && hasWritten(page, place)
      return isRead ? [[place, valueAt(page, place)]] : []
    })

/** Whether a place waits for a list whose answer also brings what the page sends, such as its first row. */
function isOfSentList(page: PageInterface, [, uid, part]: Place) {
  const { responseConfig: outputParams, returnActions } = (nodesByUid(page.pageInfor).get(String(uid))
    ?.compAttr ?? {}) as InterfaceBinding
  return part === 'data' && broughtToSend(page, { outputParams, returnActions }).length > 0
}

const longest = 24 * 3600_000
/** Milliseconds that a form waits for what was entered in it. */
const longestWait = 10_000

/** Marks the page's place on the member's way. A page that is loaded anew there finds it again. */
function markOpening(): string {
  const { opening = newMark() } = (history.state ?? {}) as { opening?: string }
  history.replaceState({ ...history.state, opening }, '')
  return opening
}

/**
 * What a member has not sent yet waits for the next opening of the page if the sign-in or maintenance leads them away.
 * Should the phone discard the page, it waits at this place of their way. It comes back only over what it was made from.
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
    if (!unsentOn(page).length) return forgetHere()
    const claims = claimsAt(page, [])
    const isAwaited = awaitedOn(page)
    // What a tap has put belongs together, such as the id of a record and its title.
    const isDone = ({ run }: Doer) => {
      const together = claims.filter(({ doer, place }) => doer.run === run && isSentByTap(page, place))
      const isOver = (one: Claim) => one.arrived && !isAwaited(one) && !openedAt(page, one.place)
      return together.length > 0 && together.every(isOver)
    }
    const entries = claims.flatMap(({ place, madeFrom, doer, isResult }): Entry[] => {
      const isTapped = Boolean(doer.run.event)
      const isPut = isTapped && !isDone(doer)
      const value = valueAt(page, place)
      if (doer.by !== 'member' || isResult || (!isTapped && isDone(doer))) return []
      // Stages come back together. What follows from a change will follow again.
      if (place[2] === 'code')
        return [{ place: place.slice(0, 2), value: page.saasData[place[1]!], isPut: true }]
      if (value === undefined || doer.isFollowing) return []
      return [{ place, value, madeFrom, owner: ownerOf(page, place), isPut, opened: openedAt(page, place) }]
    })
    const records = recordsOn(page)
    const read = records.length ? [] : readToSend(page)
    const kept: Entered = { at: Date.now(), entries, records, read, opening: here }
    onDevice.write(writer, shelfPlace, kept)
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

  function find() {
    const entered: Entered | undefined = copyOf(onDevice.read(writer, shelfPlace))
    if (!entered) return undefined
    const isOld = Date.now() - entered.at > longest
    if (isOld) onDevice.write(writer, shelfPlace)
    if (isOld || (entered.opening ?? opening) !== opening) return undefined
    const { values = {}, variables = [] } = entered
    const earlier = [
      ...Object.entries(values).map(([uid, value]): [Place, unknown] => [valuePlace(uid), value]),
      ...variables.map(([id, value]): [Place, unknown] => [['variableConfig', id], value]),
    ]
    const entries = (entered.entries ?? earlier).map((entry): Entry =>
      Array.isArray(entry) ? { place: entry[0], value: entry[1] } : entry,
    )
    return { ...entered, entries }
  }

  /** What is to be put back: only over what it was made from. */
  function fitting({ entries, records, read = [] }: Found): Entry[] {
    if (!records) return entries
    const now = recordsOn(page)
    const isSameRecord =
      now.every(id => records.includes(id) || entries.some(({ opened }) => opened === id)) &&
      Boolean(now.length) === Boolean(records.length)
    if (!isSameRecord || !read.every(([place, value]) => isSameValue(readAt(page, place), value))) return []
    return entries.filter(
      ({ place, madeFrom, owner, isPut }) =>
        (isPut || isMadeFrom(readAt(page, place), madeFrom)) && isSameValue(ownerOf(page, place), owner),
    )
  }

  /** False where it could not be told in time what the page reads. */
  async function putBack(entered: Found): Promise<boolean> {
    const { entries } = entered
    const isWanted = (place: Place) =>
      isSentByTap(page, place) ||
      isOfSentList(page, place) ||
      entries.some(({ place: one }) => meets(one, place))
    if (!(await within(answered(page, isWanted), longestWait))) return false
    // It is older than all that happens on the page from now on.
    const before: Doer = { ...nextAct(), number: 0 }
    const tap: Doer = { ...before, run: { event: entered, isTold: true } }
    for (const { place, value, isPut, opened } of fitting(entered)) {
      claim(page, isPut ? tap : before, place)
      put(page, place, value, true)
      if (opened) noteOpened(page, place, opened)
    }
    return true
  }

  let hasBegun = false
  const isReturning = ref(false)
  return {
    /** Nobody can type until it is done. */
    isReturning,
    /** To be called as the page begins. Where its records could not be read, they will be asked for once more. */
    async putBack(hasFailed: () => boolean) {
      const entered = hasBegun ? undefined : find()
      hasBegun = true
      if (!entered) return
      isReturning.value = true
      try {
        // What could not be put back waits for another reload.
        isKeptHere = await putBack(entered)
        if (hasFailed()) hasBegun = false
        else forgetHere()
      } finally {
        isReturning.value = false
      }
    },
  }
}
