import { t } from '@/commons/texts/i18n'
import { notify } from '../service/words'
import type { PageInterface } from './pageInterface'

/**
 * Each value of a page knows who wrote it last, so that a late answer, a way back or a pull takes nothing from anybody:
 *
 * - The member comes before the page. Among the member's acts the later one comes first.
 * - One claims a place by writing there, and by asking for what is to stand there, whatever becomes of the answer. Where
 *   nothing came of it, the page may write once it begins again.
 * - An answer writes only where nobody who comes first has claimed. What the member's own act has written, or was not to
 *   write, is what its next actions read, whoever has claimed the place since.
 * - A change belongs to whoever made it: its actions run as the same doer.
 * - All that the page does by itself as it opens is one act. On a way back or a pull it begins again with the next one.
 * - What the company has it do when it is seen again or pulled replaces what was there, and gives way to later news.
 * - Who sends waits for the answers that will still write what is sent.
 */

/** Where a value of the page lies: whose it is, and the way to a field of it. */
export type Place = readonly (string | number)[]

/** Who writes into a page: the member, or the page by itself. */
export interface Doer {
  readonly isMember: boolean
  /** Each act of the member has one of its own; all that the page does as it opens shares one. */
  readonly number: number
  /** The page begins once more: it shows what there is now, and does nothing twice. */
  readonly isAgain?: boolean
  /** It puts back what has led on before: changes that follow are the page's own. */
  readonly isPutBack?: boolean
  /** The page shows what there is by now: that replaces what was there before, and the next news may replace it. */
  readonly isNews?: boolean
  /** It follows from a change: of what follows so, such as a sum, the latest counts, whoever has changed its parts. */
  readonly isFollowing?: boolean
  /** A list shows what the member has asked for: they have entered nothing by that. */
  readonly isShowing?: boolean
  /** The run of an event, and which one it was. */
  readonly event?: object
  readonly turn?: number
  /** It has sent something: whatever the member does since, they may be asked what is to follow. */
  hasSent?: boolean
  /** What the act has written, or was not to write. */
  readonly own: OwnValue[]
}

export interface OwnValue {
  place: Place
  value: unknown
  /** It stands nowhere else. */
  isKept: boolean
}

/** Something that is asked for, and may be written when the answer comes. */
interface Question {
  doer: Doer
  places: readonly Place[]
  answer: Promise<unknown>
  /** What failed is asked again before the page sends it. */
  askAgain?: () => Promise<unknown>
}

let acts = 0
/** What the member does now. */
export const nextAct = (own: OwnValue[] = []): Doer => ({ isMember: true, number: ++acts, own })

const pageDoer = (isAgain = false): Doer => ({ isMember: false, number: ++acts, isAgain, own: [] })
export const newsNow = (): Doer => ({ ...pageDoer(), isNews: true })
interface Claim {
  place: Place
  doer: Doer
  /** Nothing of the doer's stands there yet. */
  isAsked: boolean
  /** The platform has it. */
  isSaved?: boolean
}
type Claims = Map<string, Claim>
interface PageClaims {
  own: Doer
  /** By the value, or component, that they lie in. */
  claims: Map<string, Claims>
  questions: Set<Question>
  /** What has been filled anew since the page has begun once more where it stood. */
  refilled?: Set<string>
  /** The member has turned, searched or ordered a list. */
  hasTurned?: boolean
}
const pages = new WeakMap<PageInterface, PageClaims>()
function claimsOf(page: PageInterface) {
  if (!pages.has(page))
    pages.set(page, {
      own: pageDoer(),
      claims: new Map(),
      questions: new Set(),
    })
  return pages.get(page)!
}
const holderOf = ([kind, id]: Place) => `${kind}/${id}`

/** What the page does by itself, since it has begun last. */
export const pageItself = (page: PageInterface) => claimsOf(page).own
/** The page was opened anew in place of the same one, which has led and asked already. */
export const noteReopened = (page: PageInterface) => void (claimsOf(page).own = pageDoer(true))
/** The page begins once more, with the next number. */
export function renew(page: PageInterface): Doer {
  claimsOf(page).refilled = new Set()
  // How things stand since something was sent follows from the platform's records.
  for (const near of claimsOf(page).claims.values())
    for (const [key, { place, doer }] of near) if (place[0] === 'view' && doer.hasSent) near.delete(key)
  return (claimsOf(page).own = pageDoer(true))
}
export const noteRefilled = (page: PageInterface, place: Place) =>
  void claimsOf(page).refilled?.add(holderOf(place))
/** A list that still has its rows of before has those, too, which the page adds as it begins. */
export const hasAdded = (page: PageInterface, doer: Doer, place: Place) =>
  Boolean(doer.isAgain) && claimsOf(page).refilled?.has(holderOf(place)) === false

const newestTurns = new WeakMap<object, number>()
let turns = 0
/** One run of an event that the doer has brought about. */
export function runOf(
  { isMember, number, isAgain, isNews, isFollowing, isShowing, own }: Doer,
  event: object,
): Doer {
  newestTurns.set(event, ++turns)
  return { isMember, number, isAgain, isNews, isFollowing, isShowing, own, event, turn: turns }
}
export const isNewestRun = ({ event, turn }: Doer) => !event || newestTurns.get(event) === turn

/** The member comes before the page, a later act before an earlier one, and of one act the later run of an event. */
function comesFirst(one: Doer, other: Doer) {
  if (one.isFollowing && other.isFollowing) return (one.turn ?? 0) > (other.turn ?? 0)
  if (one.isMember !== other.isMember && !other.isNews) return one.isMember
  if (one.number !== other.number) return one.number > other.number
  return one.event === other.event && (one.turn ?? 0) > (other.turn ?? 0)
}

/** A record and a field of it are one place when they meet. */
export const meets = (one: Place, other: Place) =>
  one.slice(0, other.length).every((step, index) => String(step) === String(other[index]))

const isEntered = ({ doer, isAsked }: Claim) => doer.isMember && !doer.isShowing && !isAsked

function claimsAt(page: PageInterface, place: Place) {
  const { claims } = claimsOf(page)
  const near = place.length ? [claims.get(holderOf(place))] : [...claims.values()]
  return near.flatMap(found => [...(found?.values() ?? [])]).filter(claim => meets(claim.place, place))
}

/** What was only asked for keeps no later news away. */
const givesWay = (claim: Claim, doer: Doer) =>
  claim.isAsked && doer.isAgain && doer.number > claim.doer.number

export const mayWrite = (page: PageInterface, doer: Doer, place: Place) =>
  !claimsAt(page, place).some(claim => comesFirst(claim.doer, doer) && !givesWay(claim, doer))

/** Takes a place, by writing there or by asking for what is to stand there. False where somebody comes first. */
export function claim(page: PageInterface, doer: Doer, place: Place, isAsking = false): boolean {
  const isFree = mayWrite(page, doer, place)
  if (!isFree) return false
  const { claims } = claimsOf(page)
  const near: Claims = claims.get(holderOf(place)) ?? new Map()
  const key = JSON.stringify(place)
  const before = near.get(key)
  // What the member has entered there before is still theirs.
  const isAsked = isAsking && !(before && isEntered(before))
  claims.set(holderOf(place), near.set(key, { place, doer, isAsked }))
  return true
}

/** Notes what a run of the member's writes. The page's own runs read what stands there. */
export function noteOwn({ isMember, own }: Doer, value: OwnValue) {
  if (!isMember) return
  const { place } = value
  const others = own.filter(other => other.place.length < place.length || !meets(other.place, place))
  own.splice(0, own.length, ...others, value)
}
/** What a run reads in place of the page's values. */
export const ownValues = (page: PageInterface, doer: Doer) =>
  doer.own.filter(({ place, isKept }) => isKept || !mayWrite(page, doer, place))

function lastOf(page: PageInterface, claims: readonly Claim[]): Doer {
  const itself = pageItself(page)
  const last = claims.reduce((first, { doer }) => (comesFirst(doer, first) ? doer : first), itself)
  return last.isPutBack ? itself : last
}
/** Whose doing it is that something appears on the page, such as what stands on a tab that was opened. */
export const bringerOf = (page: PageInterface): Doer =>
  lastOf(
    page,
    claimsAt(page, []).filter(({ doer }) => doer.number > pageItself(page).number),
  )
/** Who has claimed a place last: what follows from its change is theirs, too. */
export function claimantOf(page: PageInterface, place: Place): Doer {
  const claims = claimsAt(page, place)
  return claims.length ? lastOf(page, claims) : bringerOf(page)
}

const placesOf = (claims: readonly Claim[]) => claims.map(({ place }) => place)
/** Where something of the member's stands on the page, or around a place of it. */
export const claimedByMember = (page: PageInterface, around: Place = []): Place[] =>
  placesOf(claimsAt(page, around).filter(isEntered))

export const noteTurned = (page: PageInterface) => void (claimsOf(page).hasTurned = true)
/** Whether the member has done anything here, if only to see something else. */
export const isTouched = (page: PageInterface) =>
  Boolean(claimsOf(page).hasTurned) || claimedByMember(page).length > 0
/** Whether the page has written something that its next answers may take back. */
export const hasWritten = (page: PageInterface) => claimsAt(page, []).some(({ doer }) => !doer.isMember)

/** The member has sent what stands at these places. */
export function noteSaved(page: PageInterface, { number }: Doer, places: readonly Place[]) {
  for (const found of places.flatMap(place => claimsAt(page, place)))
    if (found.doer.number <= number) found.isSaved = true
}
const isUnsaved = (claim: Claim) => isEntered(claim) && !claim.isSaved
/** What the member has claimed and not sent since. */
export const unsavedClaims = (page: PageInterface) => placesOf(claimsAt(page, []).filter(isUnsaved))
/** The same without what a tap wrote as it sent something: that follows from the platform's records. */
export const enteredClaims = (page: PageInterface) =>
  placesOf(claimsAt(page, []).filter(claim => isUnsaved(claim) && !claim.doer.hasSent))

/** Claims the places that an answer may be written to, and follows it. */
export function follow<T>(
  page: PageInterface,
  doer: Doer,
  places: readonly Place[],
  answer: Promise<T>,
  askAgain?: () => Promise<T>,
): Promise<T> {
  const { questions } = claimsOf(page)
  const question: Question = { doer, places, answer, askAgain }
  questions.add(question)
  const end = () => void questions.delete(question)
  answer.then(end, askAgain ? () => undefined : end)
  return answer
}

/** Asks for what completes a value, such as a sum or the name of a person: nothing is sent without it. */
export function lookUp<T>(
  page: PageInterface,
  place: Place,
  ask: () => Promise<T>,
  doer = claimantOf(page, place),
) {
  for (const question of claimsOf(page).questions)
    if (question.askAgain === ask) claimsOf(page).questions.delete(question)
  return follow(page, doer, [place], ask(), ask)
}

const openFor = (page: PageInterface, isWanted: (place: Place) => boolean) =>
  [...claimsOf(page).questions].filter(({ doer, places }) =>
    places.some(place => isWanted(place) && mayWrite(page, doer, place)),
  )
/** Claims places by what the member does now. */
export function claimNow(page: PageInterface, ...places: readonly Place[]) {
  const doer = nextAct()
  for (const place of places) claim(page, doer, place)
}

export const isAskedFor = (page: PageInterface, isWanted: (place: Place) => boolean) =>
  openFor(page, isWanted).length > 0

/** What follows an answer may ask for the next one, such as the tax on a sum. */
const settled = () => new Promise(resolve => setTimeout(resolve))

/** Waits for the answers that will still write what is wanted. False where one stays unknown: the member reads why. */
export async function answered(page: PageInterface, isWanted: (place: Place) => boolean): Promise<boolean> {
  const open = () => openFor(page, isWanted)
  try {
    for (await settled(); open().length; await settled())
      await Promise.all(
        open().map(question =>
          question.answer.catch(() => {
            claimsOf(page).questions.delete(question)
            const { doer, places, askAgain } = question
            return askAgain && follow(page, doer, places, askAgain(), askAgain)
          }),
        ),
      )
    return true
  } catch (failure) {
    console.log('lookup:', failure)
    notify(t('lkh.client.status.loadError'))
    return false
  }
}
