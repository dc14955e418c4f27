import { useEventListener } from '@vueuse/core'
import { onBeforeUnmount } from 'vue'
import { newMark } from '@/commons/keeping/memberRecords'
import { onDevice } from '@/commons/keeping/useKeptText'
import { isLedAway, memberId } from '@/commons/member/signedIn'
import { rootVm } from '@/commons/rootView'
import { followApp } from '@/commons/shell/followApp'
import { hasBegunAnew } from '../actions/page/refresh'
import { leftLists, type LeftList } from '../components/list/leftLists'
import { nodesByUid } from '../values/nodes'
import { choiceFor, noteTaken, restoreChoice, type Choice } from './choices'
import {
  claimsAt,
  isTyped,
  ownAt,
  putClaim,
  renew,
  type Answer,
  type Claim,
  type Doer,
  type Place,
} from './claims'
import { earlierMark, withEntries } from './earlierCopies'
import { openingOf } from './drafts'
import { productsOf, putProduct, type Product } from './products'
import type { PageInterface } from './pageInterface'
import { pagesWithin } from './pagesWithin'
import { meets, put, valueAt, valuePlace } from './places'
import { isSavedHere, isSentByTap } from './sentByTaps'
import {
  hasSentSince,
  hasText,
  hasUnsent,
  isInField,
  isRefusedSince,
  isSetAfterwards,
  lastSentFor,
  noteBehind,
  noteRefused,
  noteSeen,
} from './unsent'

/** A value of the page, and who has written it. */
export interface Entry extends Omit<Claim, 'doer' | 'answer'> {
  doer: Pick<Doer, 'by' | 'number' | 'source' | 'isFollowing'>
  value?: unknown
  /** The index in `answers`. */
  answer?: number
}
export interface Kept {
  at: number
  answers?: Answer[]
  /** In the order of writing. */
  entries: Entry[]
  products?: Product[]
  /** By their keys in `leftLists`. */
  lists?: Record<string, LeftList>
  choice?: Choice
  /** When something was sent that the page doesn't show yet. */
  sentAt?: number
  /** The platform has refused a save since. */
  isRefused?: boolean
  /** The history entry that the values belong to. Without it, the next opening of the page finds them. */
  opening?: string
}

const isInCard = ({ length, 2: part }: Place) => part === 'data' && length > 4

/** Whether the platform has it. A draft that only the next page has saved is still to be sent. */
const isDone = (page: PageInterface, { place, answer, sentAt, sentWith, isSaved = false }: Claim) =>
  sentAt && (!sentWith || (answer ? isSaved : isSaved === isSavedHere(page, place)))

/** The current values of the page. Undefined if it can begin anew, as the member has nothing left to send. */
function keptOf(page: PageInterface) {
  const isChosen = (place: Place) => ownAt(page, place).some(one => !isTyped(one))
  // What a tap reads again after a save, such as the chosen article, is for the next entry.
  const isForNext = (one: Claim) =>
    isSetAfterwards(one) && one.answer?.again && one.answer.asked.some(isChosen)
  const isToSend = (one: Claim) =>
    !one.doer.source &&
    one.place[0] !== 'view' &&
    hasText(page, one.place) &&
    (isForNext(one) ||
      (!isDone(page, one) && (isInField(page, one) || one.answer?.again || isSentByTap(page, one.place))))
  const toSend = ownAt(page).filter(isToSend)
  if (!toSend.length && !pagesWithin(page).some(hasUnsent)) return undefined
  // What was saved in a card is up to the merge of its list.
  const saved = ownAt(page).filter(one => isTyped(one) && isDone(page, one) && !isInCard(one.place))
  // Saved text comes back if something else of the member's goes out with it, such as the chosen row.
  const others = ownAt(page).filter(one => !saved.includes(one) && !isSetAfterwards(one))
  const over = saved.filter(one => !others.some(({ place }) => isSentByTap(page, place, one.place)))
  // Rows in which nothing was entered come with the page. Put back, their fields would save them over what is new.
  const isUntouched = ({ place: [kind, uid, part] }: Claim | Product) =>
    kind === 'component' &&
    part === 'data' &&
    !ownAt(page, [kind, uid!, part]).length &&
    !isSentByTap(page, [kind, uid!, part])
  const claims = claimsAt(page).filter(
    one => !isUntouched(one) && !over.some(({ place }) => meets(place, one.place)),
  )
  const answers = [...new Set(claims.flatMap(({ answer }) => answer ?? []))]
  const entries = claims.map((one): Entry => {
    const { doer, answer, ...claim } = one
    const { number, source, isFollowing } = doer
    // After a reload, the page may have something newer for what was saved.
    const by = saved.includes(one) ? 'page' : doer.by
    // All stages are stored as one value.
    const place = claim.place.slice(0, claim.place[2] === 'code' ? 2 : undefined)
    return {
      ...claim,
      place,
      // What stands in a card is part of the list.
      value: isInCard(place) ? undefined : valueAt(page, place),
      doer: { by, number, source, isFollowing },
      answer: answers.indexOf(answer!),
    }
  })
  const isSaved = ({ place }: Product) => saved.some(one => meets(one.place, place))
  const products = [...productsOf(page).values()].filter(
    one => one.place[0] !== 'page' && !isSaved(one) && !isUntouched(one),
  )
  return { entries, answers, products }
}

/** Restores a page as the member has left it, after a reload, maintenance or an expired sign-in. False: it begins anew. */
export function useEnteredValues(page: PageInterface): boolean {
  const writer = memberId()
  // The history entry is marked, so that the page finds its values again after a reload.
  const { opening = earlierMark() ?? newMark() } = (history.state ?? {}) as { opening?: string }
  history.replaceState({ ...history.state, opening }, '')
  // A form is stored for each record separately.
  const parameters = page.varMap.paramList.map(({ id, value }) => [id, value])
  const shelfPlace = `configured/${page.pageId}/${JSON.stringify(parameters)}`

  /** The page can be open twice on the way, and each has only its own copy to delete. */
  const forget = () =>
    onDevice.read(writer, shelfPlace)?.opening === opening && onDevice.write(writer, shelfPlace)
  function keep(here?: string) {
    if (memberId() !== writer) return
    const now = keptOf(page)
    if (!now) return forget()
    const choice = choiceFor(page) ?? openingOf(page).choice
    // At the end of a sign-in, the last request may be the one that has met it, and has saved nothing.
    const sentAt = here && hasSentSince(page) ? lastSentFor(page) : undefined
    // The key of a list in a card begins with the uid of the outer one.
    const isWritten = (key: string) =>
      ownAt(page, ['component']).some(({ place: [, uid] }) => `${key}-`.startsWith(`${uid}-`))
    // A tap may have changed the rows since their tab was closed.
    const rowsOf = (key: string, left: LeftList) =>
      left.isClosed ? { ...left, rows: valueAt(page, valuePlace(key, 'data')) as LeftList['rows'] } : left
    const lists = Object.entries(leftLists(page)).flatMap(([key, left]): [string, LeftList][] =>
      left && isWritten(key) ? [[key, rowsOf(key, left())]] : [],
    )
    const kept: Kept = {
      ...now,
      at: Date.now(),
      lists: Object.fromEntries(lists),
      choice,
      sentAt,
      isRefused: isRefusedSince(page),
      opening: here,
    }
    onDevice.write(writer, shelfPlace, kept)
  }
  const keepHere = () => (hasBegunAnew() ? forget() : keep(opening))
  useEventListener(window, 'pagehide', keepHere)
  followApp({ pause: keepHere })
  const keepForNext = () => keep()
  rootVm.$on('signInExpired', keepForNext)
  // Before the next page is set up, which may look for the values.
  onBeforeUnmount(() => {
    rootVm.$off('signInExpired', keepForNext)
    if (rootVm.$store.state.login.isLogin && isLedAway(rootVm.$router.currentRoute.value)) keep()
    // Members who leave on their own are done with the form.
    else forget()
  })

  const kept = withEntries(onDevice.read(writer, shelfPlace))
  const isOld = kept && Date.now() - kept.at > 24 * 3600_000
  if (isOld) onDevice.write(writer, shelfPlace)
  if (!kept || isOld || (kept.opening ?? opening) !== opening) return false
  const { entries, answers = [], products = [], lists = {}, choice } = kept
  renew(page)
  noteSeen(page, kept.at)
  noteTaken(page, kept.at, [])
  if (kept.sentAt) noteBehind(page, kept.sentAt)
  if (kept.isRefused) noteRefused(page)
  if (choice) restoreChoice(page, choice)
  onDevice.write(writer, shelfPlace, { ...kept, opening })
  products.forEach(product => putProduct(page, product))
  for (const [key, left] of Object.entries(lists)) {
    leftLists(page)[key] = () => ({ ...left, isClosed: false })
    // A tap may send the list before its tab is opened. Those in cards are part of the outer one.
    if (left.rows && nodesByUid(page.pageInfor).has(key)) put(page, valuePlace(key, 'data'), left.rows, true)
  }

  for (const { value, doer, answer, ...claim } of entries) {
    const [kind] = claim.place
    // Nested pages are inserted when the page opens again. Caches are shared with other pages, and end with a sign-in.
    const isElsewhere = kind === 'page' || (kind === 'cache' && kept.opening)
    if (value !== undefined && !isElsewhere) put(page, claim.place, value, true)
    putClaim(page, { ...claim, doer: { ...doer, own: [], run: {} }, answer: answers[answer ?? -1] })
  }
  return true
}
