import { t } from '@/commons/texts/i18n'
import type { ActionEntry } from '../records/actions'
import type { ExtraData } from '../actions/EventManage'
import { notify } from '../service/words'
import type { PageInterface } from './pageInterface'
import { meets } from './places'

/**
 * Race conditions on a page: each value knows who wrote it last. A page that is seen again is in `openings`.
 *
 * - What the member does comes before what the page does by itself, and a later act before an earlier one.
 * - Of what follows from changes, such as a sum, the latest run counts.
 * - Whoever sends waits for the answers that will still write what is sent.
 */

/** Where a value of the page lies: whose it is, and the way to a field of it. */
export type Place = readonly (string | number)[]

/** Who writes into a page, and when. */
export interface Doer {
  readonly by: 'member' | 'page'
  /** Each act of the member has one of its own; all that the page does as it opens shares one. */
  readonly number: number
  /** The event of the page, or the list, that does this each time the page opens. */
  readonly source?: string
  /** What it reads in place of the page's values. */
  readonly own: OwnValue[]
  /** Its writes follow from a change of a value. */
  readonly isFollowing?: boolean
  /** The page opens once more, and what it writes is compared first: see `openings`. */
  readonly again?: Again
  /** It leads nowhere, and tells nothing: it has done so before. */
  readonly isSilent?: boolean
  /** One run of an event's actions. Who has sent may be asked what is to follow, whatever they do since. */
  readonly run: { readonly event?: object; readonly turn?: number; hasSent?: boolean }
}

/** What all that a page does as it opens once more knows of one another. */
export interface Again {
  /** Something is missing: what did not come out may only be late. */
  isIncomplete?: boolean
  /** It only tells what is different each time, and sends nothing. */
  isTrial?: boolean
  /** Lists that an event wants to be loaded anew. */
  lists: Set<string>
}

export interface OwnValue {
  place: Place
  value: unknown
  /** It stands nowhere else. */
  isKept: boolean
}

/** One request with everything that its answer writes: that belongs together. */
export interface Answer {
  /** What the request was made with. */
  asked: readonly Place[]
  /** How to ask again, where that sends nothing. */
  again?: { action: ActionEntry; extraData: ExtraData }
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
export const nextNumber = () => ++acts
/** What the member does now. */
export const nextAct = (own: OwnValue[] = []): Doer => ({ by: 'member', number: ++acts, own, run: {} })
/** What the page does by itself from now on. */
export const pageActs = (own: OwnValue[] = []): Doer => ({ by: 'page', number: ++acts, own, run: {} })

export interface Claim {
  place: Place
  doer: Doer
  /** It was read, not entered. */
  answer?: Answer
  /** Whether a tap has set a fixed value, such as a state, or one of a row. Undefined where the member has typed. */
  isFixed?: boolean
  /** Since when the platform has it. */
  sentAt?: number
}
const noClaims = () => ({ own: pageActs(), claims: [] as Claim[], questions: new Set<Question>() })
const pages = new WeakMap<PageInterface, ReturnType<typeof noClaims>>()
function claimsOf(page: PageInterface) {
  if (!pages.has(page)) pages.set(page, noClaims())
  return pages.get(page)!
}

/** What the page does by itself, since it has opened last. */
export const pageItself = (page: PageInterface) => claimsOf(page).own
/** From now on late answers of earlier openings come to nothing. */
export const renew = (page: PageInterface, own: Doer) => void (claimsOf(page).own = own)

const newestTurns = new WeakMap<object, number>()
let turns = 0
/** One run of an event that the doer has brought about. */
export function runOf(doer: Doer, event: object): Doer {
  newestTurns.set(event, ++turns)
  return { ...doer, run: { event, turn: turns } }
}
export const isNewestRun = ({ run: { event, turn } }: Doer) => !event || newestTurns.get(event) === turn

/** Whether somebody who has written comes before somebody who wants to. */
function comesFirst(one: Doer, other: Doer) {
  const isLaterRun = (one.run.turn ?? 0) > (other.run.turn ?? 0)
  if (one.isFollowing && other.isFollowing) return isLaterRun
  if (one.by !== other.by) return one.by === 'member'
  if (one.number !== other.number) return one.number > other.number
  return one.run.event === other.run.event && isLaterRun
}

export const claimsAt = (page: PageInterface, place: Place = []) =>
  claimsOf(page).claims.filter(claim => meets(claim.place, place))

const isOutdated = (page: PageInterface, { by, number, isFollowing }: Doer) =>
  by === 'page' && !isFollowing && number < pageItself(page).number

export const mayWrite = (page: PageInterface, doer: Doer, place: Place) =>
  !isOutdated(page, doer) && !claimsAt(page, place).some(claim => comesFirst(claim.doer, doer))

export function putClaim(page: PageInterface, claim: Claim) {
  const all = claimsOf(page)
  const isThere = ({ place }: Claim) => place.length === claim.place.length && meets(place, claim.place)
  all.claims = [...all.claims.filter(other => !isThere(other)), claim]
}
/** Takes a place by writing there. False where somebody comes first. */
export function claim(page: PageInterface, doer: Doer, place: Place, more: Partial<Claim> = {}): boolean {
  const isFree = mayWrite(page, doer, place)
  // What a tap sets once it has sent something, such as a state, lies on the platform.
  const sentAt = doer.run.hasSent ? nextNumber() : undefined
  if (isFree) putClaim(page, { ...more, place, doer, sentAt })
  return isFree
}
/** Claims places by what the member does now. */
export function claimNow(page: PageInterface, ...places: readonly Place[]) {
  const doer = nextAct()
  for (const place of places) claim(page, doer, place)
}
/** Another value has come in place of those that somebody may have written in. */
export function forgetClaims(page: PageInterface, place: Place, isWhole = false) {
  const all = claimsOf(page)
  const isGone = (one: Place) => meets(one, place) && (isWhole || one.length > place.length)
  all.claims = all.claims.filter(claim => !isGone(claim.place))
}

/** The items of a list stand elsewhere by now, or nowhere: what was written there, or is asked for, goes with them. */
export function moveItems(page: PageInterface, list: Place, to: (index: number) => number) {
  const all = claimsOf(page)
  function moved(place: Place): Place[] {
    const index = Number(place[list.length])
    if (!meets(place, list) || !Number.isInteger(index)) return [place]
    return to(index) < 0 ? [] : [[...list, to(index), ...place.slice(list.length + 1)]]
  }
  all.claims = all.claims.flatMap(claim => moved(claim.place).map(place => ({ ...claim, place })))
  for (const question of all.questions) question.places = question.places.flatMap(moved)
}

/** Notes what a run writes, for what it reads from then on. */
export function noteOwn<T extends OwnValue>({ own }: { own: T[] }, value: T) {
  const { place } = value
  const others = own.filter(other => other.place.length < place.length || !meets(other.place, place))
  own.splice(0, own.length, ...others, value)
}
/** What a run reads in place of the page's values. */
export const ownValues = (page: PageInterface, doer: Doer) =>
  doer.own.filter(({ place, isKept }) => isKept || !mayWrite(page, doer, place))

/**
 * Whose doing it is that something stands at a place, or appears on the page, such as what lies on a tab that was opened:
 * the page's own where nobody has been there since it opened.
 */
export function claimantOf(page: PageInterface, place: Place = []): Doer {
  const itself = pageItself(page)
  const near = claimsAt(page, place)
  return (near.length ? near : claimsAt(page))
    .map(({ doer }) => doer)
    .filter(({ number }) => number > itself.number)
    .reduce((last, doer) => (comesFirst(doer, last) ? doer : last), itself)
}

/** Follows an answer that may be written to these places. */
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
export const lookUp = <T>(
  page: PageInterface,
  places: readonly Place[],
  ask: () => Promise<T>,
  doer = claimantOf(page, places[0]),
) => follow(page, doer, places, ask(), ask)

/** What is still asked for. A page that opens once more holds up nobody but itself: what goes out is what shows. */
export const openQuestions = (page: PageInterface, isWanted: (place: Place) => boolean, again?: Again) =>
  [...claimsOf(page).questions].filter(
    ({ doer, places }) =>
      doer.again === again && places.some(place => isWanted(place) && (again || mayWrite(page, doer, place))),
  )

/** What follows an answer may ask for the next one, such as the tax on a sum: that waits itself for what it sends. */
const settled = () => new Promise(resolve => setTimeout(() => setTimeout(resolve)))

/** Waits for the answers that will still write what is wanted. False where one stays unknown: the member reads why. */
export async function answered(
  page: PageInterface,
  isWanted: (place: Place) => boolean,
  again?: Again,
): Promise<boolean> {
  const open = () => openQuestions(page, isWanted, again)
  try {
    // Each answer may have overtaken the others.
    for (await settled(); open().length; await settled())
      await Promise.race(
        open().map(question =>
          question.answer.catch(() => {
            if (!claimsOf(page).questions.delete(question)) return undefined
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
