import { useEventListener } from '@vueuse/core'
import { onBeforeUnmount, watch } from 'vue'
import { newMark } from '@/commons/keeping/memberRecords'
import { onDevice } from '@/commons/keeping/useKeptText'
import { isLedAway, memberId } from '@/commons/member/signedIn'
import { rootVm } from '@/commons/rootView'
import { followApp } from '@/commons/shell/followApp'
import { copyOf } from '@/commons/utils/copyOf'
import { hasBegunAnew } from '../actions/page/refresh'
import {
  claimsAt,
  nextNumber,
  pageActs,
  putClaim,
  renew,
  type Answer,
  type Claim,
  type Place,
} from './claims'
import { productsOf, putProduct, type Product } from './openings'
import type { PageInterface } from './pageInterface'
import { isField, meets, put, valueAt, valuePlace } from './places'
import { isSentByTap } from './sentByTaps'
import { unsentOn } from './unsent'

/** One value of the page, and who has written it. */
interface Entry {
  place: Place
  value?: unknown
  /** Earlier clients named the record of a card here. */
  owner?: string
  by?: Claim['doer']['by']
  isFollowing?: boolean
  isSent?: boolean
  /** Its place among the kept ones. */
  answer?: number
}
interface Kept {
  at: number
  answers?: Answer[]
  /** In their order. Earlier clients kept pairs. */
  entries?: (Entry | [Place, unknown])[]
  products?: Product[]
  /** Where on the member's way it was left, if it is for this place alone. */
  opening?: string
  /** As earlier clients kept it: by component, with all variables of the page. */
  values?: Record<string, unknown>
  variables?: [id: string, value: unknown][]
}

const isInCard = ({ length, 2: part }: Place) => part === 'data' && length > 4
/** A field of the card that a place names by its record. Nothing while that is not there. */
function fieldInCard(page: PageInterface, [kind, uid, part, card, field]: Place): Place | undefined {
  const rows = valueAt(page, [kind!, uid!, part!])
  const index = Array.isArray(rows) ? rows.findIndex(({ id }, at) => String(id ?? at) === String(card)) : -1
  return index < 0 ? undefined : [kind!, uid!, part!, index, field!]
}

/** What was typed and sent is the platform's, unless it goes out once more with something else. */
const isDone = (page: PageInterface, { place, sentAt, doer, answer }: Claim) =>
  doer.by === 'member' &&
  sentAt &&
  !answer &&
  isField(page, place) &&
  !unsentOn(page).some(other => isSentByTap(page, place, other.place))

/** The page as the member leaves it; nothing where they have done nothing. */
function keptOf(page: PageInterface) {
  const all = claimsAt(page).sort((one, other) => one.doer.number - other.doer.number)
  const done = all.filter(claim => isDone(page, claim))
  const claims = all.filter(claim => !done.includes(claim))
  const answers = [...new Set(claims.flatMap(({ answer }) => answer ?? []))]
  const entries = claims.map(({ place, doer: { by, isFollowing }, sentAt, answer }): Entry => {
    // Stages come back together.
    const whole = place.slice(0, place[2] === 'code' ? 2 : isInCard(place) ? 5 : undefined)
    const value = valueAt(page, (isInCard(place) && fieldInCard(page, whole)) || whole)
    return { place: whole, value, by, isFollowing, isSent: Boolean(sentAt), answer: answers.indexOf(answer!) }
  })
  const products = [...productsOf(page).values()].filter(
    ({ place }) => place[0] !== 'page' && !done.some(one => meets(one.place, place)),
  )
  return claims.some(({ doer }) => doer.by === 'member') ? { entries, answers, products } : undefined
}

const longest = 24 * 3600_000

/** Marks the page's place on the member's way. A page that is loaded anew there finds it again. */
function markOpening(): string {
  const { opening = newMark() } = (history.state ?? {}) as { opening?: string }
  history.replaceState({ ...history.state, opening }, '')
  return opening
}

/**
 * A page that is loaded anew, or left because the sign-in or maintenance leads away, stands there again as the member has
 * left it. Then it opens once more, and shows what is new. Answers whether something was put back.
 */
export function useEnteredValues(page: PageInterface): boolean {
  const writer = memberId()
  const opening = markOpening()
  // The same form of another record is another place.
  const parameters = page.varMap.paramList.map(({ id, value }) => [id, value])
  const shelfPlace = `configured/${page.pageId}/${JSON.stringify(parameters)}`

  /** What was entered in cards that are not there yet. */
  let waiting: Entry[] = []
  const forget = () => onDevice.write(writer, shelfPlace)
  function keep(here?: string) {
    if (memberId() !== writer) return
    const now = keptOf(page)
    if (!now && !waiting.length) return forget()
    const entries = [...(now?.entries ?? []), ...waiting]
    const kept: Kept = { ...now, at: Date.now(), entries, opening: here }
    onDevice.write(writer, shelfPlace, kept)
  }
  const keepHere = () => (hasBegunAnew() ? forget() : keep(opening))
  useEventListener(window, 'pagehide', keepHere)
  followApp({ pause: keepHere })
  let isForNext = false
  function keepForNext() {
    isForNext = true
    keep()
  }
  rootVm.$on('signInExpired', keepForNext)
  // In time for the page that comes in its place.
  onBeforeUnmount(() => {
    rootVm.$off('signInExpired', keepForNext)
    if (rootVm.$store.state.login.isLogin && isLedAway(rootVm.$router.currentRoute.value)) keep()
    // Whoever leaves by themselves has done with it.
    else if (!isForNext) forget()
  })

  const kept: Kept | undefined = copyOf(onDevice.read(writer, shelfPlace))
  if (!kept || Date.now() - kept.at > longest || (kept.opening ?? opening) !== opening) return false
  const { entries, answers = [], values = {}, variables = [], products = [] } = kept
  const earlier = [
    ...Object.entries(values).map(([uid, value]): [Place, unknown] => [valuePlace(uid), value]),
    ...variables.map(([id, value]): [Place, unknown] => [['variableConfig', id], value]),
  ]
  products.forEach(product => putProduct(page, product))

  function putBack({ place, value, by = 'member', isFollowing, isSent, answer }: Entry, at = place) {
    const doer = { by, number: nextNumber(), isFollowing, own: [], run: {} }
    // A page within comes as the page opens once more.
    if (value !== undefined && place[0] !== 'page') put(page, at, value, true)
    putClaim(page, { place, doer, sentAt: isSent ? doer.number : undefined, answer: answers[answer ?? -1] })
  }
  for (const entry of entries ?? earlier) {
    const one: Entry = Array.isArray(entry) ? { place: entry[0], value: entry[1] } : entry
    if (!isInCard(one.place)) putBack(one)
    else waiting.push({ ...one, place: one.place.map((step, at) => (at === 3 ? (one.owner ?? step) : step)) })
  }
  // All of that was before the page opens.
  renew(page, pageActs())

  /** Those of other pages of a list come when the member turns there. */
  function putInCards() {
    waiting = waiting.filter(entry => {
      const field = fieldInCard(page, entry.place)
      if (field) putBack(entry, field)
      return !field
    })
  }
  const lists = waiting.map(({ place }) => place.slice(0, 3))
  if (lists.length) watch(() => lists.map(list => valueAt(page, list)), putInCards, { flush: 'post' })
  return true
}
