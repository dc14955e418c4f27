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
import { withEntries } from './earlierCopies'
import { productsOf, putProduct, type Product } from './openings'
import type { PageInterface } from './pageInterface'
import { isField, put, valueAt } from './places'
import { isSentByTap } from './sentByTaps'
import { unsentOn } from './unsent'

/** One value of the page, and who has written it. */
export interface Entry {
  place: Place
  value?: unknown
  by?: Claim['doer']['by']
  isFollowing?: boolean
  isSent?: boolean
  /** Its place among the kept ones. */
  answer?: number
}
export interface Kept {
  at: number
  answers?: Answer[]
  /** In their order. */
  entries: Entry[]
  products?: Product[]
  /** Where on the member's way it was left, if it is for this place alone. */
  opening?: string
}

const isInCard = ({ length, 2: part }: Place) => part === 'data' && length > 4
/** A field of the card that a place names by its record. Nothing while that is not there. */
function fieldInCard(page: PageInterface, [kind, uid, part, card, field]: Place): Place | undefined {
  const rows = valueAt(page, [kind!, uid!, part!])
  const index = Array.isArray(rows) ? rows.findIndex(({ id }, at) => String(id ?? at) === String(card)) : -1
  return index < 0 ? undefined : [kind!, uid!, part!, index, field!]
}

/** The page as the member leaves it; nothing where they have done nothing. */
function keptOf(page: PageInterface) {
  const isOfMember = ({ doer }: Claim) => doer.by === 'member'
  // What was typed and sent is the platform's, unless it goes out once more with something else.
  const isOver = (claim: Claim) =>
    Boolean(isOfMember(claim) && claim.sentAt && !claim.answer && isField(page, claim.place)) &&
    !unsentOn(page).some(({ place }) => isSentByTap(page, claim.place, place))
  const claims = claimsAt(page).filter(claim => !isOver(claim))
  if (!claims.some(isOfMember)) return undefined
  const answers = [...new Set(claims.flatMap(({ answer }) => answer ?? []))]
  const entries = claims.map(({ place, doer: { by, isFollowing }, sentAt, answer }): Entry => {
    // Stages come back together.
    const whole = place.slice(0, place[2] === 'code' ? 2 : isInCard(place) ? 5 : undefined)
    const value = valueAt(page, (isInCard(place) && fieldInCard(page, whole)) || whole)
    return { place: whole, value, by, isFollowing, isSent: Boolean(sentAt), answer: answers.indexOf(answer!) }
  })
  const products = [...productsOf(page).values()].filter(
    ({ place }) => place[0] !== 'page' && !claimsAt(page, place).some(isOver),
  )
  return { entries, answers, products }
}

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

  const kept = withEntries(copyOf(onDevice.read(writer, shelfPlace)))
  if (!kept || Date.now() - kept.at > 24 * 3600_000 || (kept.opening ?? opening) !== opening) return false
  const { entries, answers = [], products = [] } = kept
  products.forEach(product => putProduct(page, product))

  function putBack({ place, value, by = 'member', isFollowing, isSent, answer }: Entry, at = place) {
    const doer = { by, number: nextNumber(), isFollowing, own: [], run: {} }
    // A page within comes as the page opens once more.
    if (value !== undefined && place[0] !== 'page') put(page, at, value, true)
    const sentAt = isSent ? doer.number : undefined
    putClaim(page, { place, doer, sentAt, answer: answers[answer ?? -1], isFixed: false })
  }
  for (const entry of entries)
    if (isInCard(entry.place)) waiting.push(entry)
    else putBack(entry)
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
