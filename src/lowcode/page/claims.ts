import { t } from '@/commons/texts/i18n'
import { onePer } from '@/commons/utils/onePer'
import type { ActionEntry } from '../records/actions'
import type { ExtraData } from '../actions/EventManage'
import { notify } from '../service/words'
import type { Choice } from './choices'
import type { PageInterface } from './pageInterface'
import { isPart, isWithin, meets, wholeOf } from './places'
import { isAsTold } from './products'

/**
 * Race conditions on a page: each value knows who wrote it last. The member comes before the page, a later act before an
 * earlier one, and of what follows from changes, such as a sum, the latest run counts. Whoever sends waits for the answers
 * that will still write what is sent. A page that is seen again is in `openings`.
 */

/** The address of a value on the page: its kind, its owner, and the path to a field. */
export type Place = readonly (string | number)[]

/** Who writes into a page, and when. */
export interface Doer {
  readonly by: 'member' | 'page'
  /** Rises with each action of the member. Everything that a page does while it opens shares one number. */
  readonly number: number
  /** The page event or list that runs this each time the page opens. */
  readonly source?: string
  /** Values that it reads instead of those on the page. */
  readonly own: OwnValue[]
  /** The write follows from a changed value, such as a sum. */
  readonly isFollowing?: boolean
  /** Set while the page runs its opening again in the background: see `openings`. */
  readonly again?: Again
  /** What this run takes over from another page. */
  readonly choice?: Choice
  /** It gives way to typed text that was not sent, though it comes later. */
  readonly leavesText?: boolean
  /** Doesn't navigate or show messages. */
  readonly isSilent?: boolean
  /** The member waits for it, such as after a pull: failed requests are shown even if it is silent. */
  readonly isWaitedFor?: boolean
  /** It shows what the platform has, on a page that is seen again. */
  readonly isSeenAgain?: boolean
  /** One run of an event's actions. */
  readonly run: {
    readonly event?: object
    readonly turn?: number
    /** What it has sent. Once it has, it may still ask the member how to go on. */
    sent?: readonly Place[]
  }
}

/** Shared by everything that a page does while it runs its opening again. */
export interface Again {
  /** A request has failed, so an earlier one may still answer. */
  isIncomplete?: boolean
  /** Lists that an event wants to reload, each with its command. */
  lists: Map<string, string>
}

export interface OwnValue {
  place: Place
  value: unknown
  /** It was not written to the page. */
  isKept: boolean
  /** The member has chosen another since, and the run reads that. */
  isChosen?: boolean
}

/** One request. Everything that its response writes belongs together. */
export interface Answer {
  /** The values that the request was made with. */
  asked: readonly Place[]
  /** How to repeat the request, with what the tap made from it, if that is safe. */
  again?: { action: ActionEntry; results?: readonly ActionEntry[]; extraData: ExtraData }
}

/** A pending request, and where its response may be written. */
interface Question {
  doer: Doer
  places: readonly Place[]
  answer: Promise<unknown>
  /** Repeats a failed request before the page sends the value. */
  askAgain?: () => Promise<unknown>
}

/** Whether failed requests show no message. */
export const isQuiet = ({ isSilent, isWaitedFor }: Doer) => Boolean(isSilent && !isWaitedFor)

let acts = 0
/** The time, so that what a reload brings back counts as older. No two acts have the same number. */
export const nextNumber = () => (acts = Math.max(acts + 1, Date.now()))
export const nextAct = (own: OwnValue[] = []): Doer => ({ by: 'member', number: nextNumber(), own, run: {} })
/** What the page does on its own from now on. */
export const pageActs = (): Doer => ({ by: 'page', number: nextNumber(), own: [], run: {} })
export const pageShowsAgain = (): Doer => ({ ...pageActs(), isSeenAgain: true })

export interface Claim {
  place: Place
  doer: Doer
  /** Set if the value comes from a response. */
  answer?: Answer
  /** The values that it was made from. */
  asked?: readonly Place[]
  /** Whether an assignment has set it to a fixed value, such as a state. Undefined if there was none, as with typed text. */
  isFixed?: boolean
  /** It has only changed items of a list, which a tap may have found before. */
  goesOn?: { found?: Answer }
  /** When it was sent to the platform, and what was sent with it. */
  sentAt?: number
  sentWith?: readonly Place[]
  /** A tap has saved it. A change may only have had it checked, or a tap have asked a price for it. */
  isSaved?: boolean
  /** The platform has another value from here, which this one replaces. */
  replacesSent?: boolean
}
export const isTyped = ({ doer, isFixed }: Claim) => doer.by === 'member' && isFixed === undefined
const claimsOf = onePer((_: PageInterface) => ({
  own: pageActs(),
  claims: [] as Claim[],
  questions: new Set<Question>(),
  hasHandedBack: false,
}))

/** What the page does on its own, since its last opening. */
export const pageItself = (page: PageInterface) => claimsOf(page).own
/** From now on late responses of earlier openings are ignored. */
export const renew = (page: PageInterface) => void (claimsOf(page).own = pageShowsAgain())

const newestTurns = new WeakMap<object, number>()
let turns = 0
/** Starts a run of an event. */
export function runOf(doer: Doer, event: object): Doer {
  newestTurns.set(event, ++turns)
  return { ...doer, run: { event, turn: turns } }
}
export const isNewestRun = ({ run: { event, turn } }: Doer) => !event || newestTurns.get(event) === turn

/** Whether somebody who has written has priority over somebody who wants to. */
function comesFirst(one: Doer, other: Doer) {
  const isLaterRun = (one.run.turn ?? 0) > (other.run.turn ?? 0)
  if (one.isFollowing && other.isFollowing) return isLaterRun
  if (one.by !== other.by) return one.by === 'member'
  if (one.number !== other.number) return one.number > other.number
  return one.run.event === other.run.event && isLaterRun
}

export const claimsAt = (page: PageInterface, place: Place = []) =>
  claimsOf(page).claims.filter(claim => meets(claim.place, place))

/** What the member has written there, by hand or with a tap. */
export const ownAt = (page: PageInterface, place?: Place) =>
  claimsAt(page, place).filter(({ doer }) => doer.by === 'member')

export const isOutdated = (page: PageInterface, { by, number, isFollowing }: Doer) =>
  by === 'page' && !isFollowing && number < pageItself(page).number

/** Whether the member has entered or chosen it on this page, and not saved it yet. */
const isEntered = ({ doer, place: [kind], isSaved, sentAt, sentWith }: Claim) =>
  doer.by === 'member' &&
  !doer.isFollowing &&
  !doer.choice &&
  !['view', 'icon', 'page'].includes(String(kind)) &&
  !isSaved &&
  !(sentAt && !sentWith)

export function mayWrite(page: PageInterface, doer: Doer, place: Place) {
  // What a tap has read, such as a stored sum, gives way to what follows from something newer.
  const isOlder = ({ answer, doer: { isFollowing, number } }: Claim) =>
    doer.isFollowing && answer && !isFollowing && number < doer.number
  const isHeld = (claim: Claim) =>
    (comesFirst(claim.doer, doer) && !isOlder(claim)) || (doer.leavesText && isEntered(claim))
  return !isOutdated(page, doer) && !claimsAt(page, place).some(isHeld)
}

export function putClaim(page: PageInterface, claim: Claim) {
  const all = claimsOf(page)
  all.claims = [...all.claims.filter(({ place }) => String(place) !== String(claim.place)), claim]
}
/** Notes who writes a value. Returns false if somebody with priority has written there. */
export function claim(page: PageInterface, doer: Doer, place: Place, more: Partial<Claim> = {}): boolean {
  if (!mayWrite(page, doer, place)) return false
  // A value that a tap sets after sending, such as a state, is already on the platform.
  const sentAt = doer.run.sent ? nextNumber() : undefined
  const last = claimsAt(page, place).find(one => String(one.place) === String(place))
  const replacesSent = last?.sentAt ? !isAsTold(page, place) : last?.replacesSent
  putClaim(page, { ...more, place, doer, sentAt, replacesSent })
  return true
}
/** Notes what the member has just entered. */
export const claimNow = (page: PageInterface, place: Place) => claim(page, nextAct(), place)
/** Call this when a value is replaced: forgets who has written in it, or with `isWhole` also the value itself. */
export function forgetClaims(page: PageInterface, place: Place, isWhole = false) {
  const all = claimsOf(page)
  const isGone = (one: Place) => meets(one, place) && (isWhole || one.length > place.length)
  all.claims = all.claims.filter(claim => !isGone(claim.place))
}

/**
 * Call this when the page has read the same: what was sent is its own again. What a tap can read again stays with the tap.
 */
export function handBack(page: PageInterface, at: Place) {
  const all = claimsOf(page)
  const isOver = ({ doer, answer, sentAt, place }: Claim) =>
    doer.by === 'member' && sentAt && !answer?.again && isWithin(place, at)
  all.hasHandedBack ||= all.claims.some(one => isOver(one) && !one.doer.source && !one.doer.choice)
  all.claims = all.claims.map(one => (isOver(one) ? { place: one.place, doer: all.own } : one))
}
/** Whether the page has read something that the member has sent from here. */
export const hasHandedBack = (page: PageInterface) => claimsOf(page).hasHandedBack

/** Call this when items of a list were moved or removed: their claims and pending requests move with them. */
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

export const dropOwn = <T extends OwnValue>({ own }: { own: T[] }, isGone: (one: T) => unknown) =>
  void own.splice(0, own.length, ...own.filter(one => !isGone(one)))
/** From now on a run reads what stands on the page. */
export const forgetOwn = (doer: { own: OwnValue[] }, place: Place) =>
  dropOwn(doer, one => isWithin(one.place, place))
/** Notes what a run has written, so that it reads its own value from then on. */
export function noteOwn<T extends OwnValue>(doer: { own: T[] }, value: T) {
  forgetOwn(doer, value.place)
  doer.own.push(value)
}
/** The values that a run reads instead of those on the page. Only a background opening reads it as it was before. */
export const ownValues = (page: PageInterface, doer: Doer) =>
  doer.own.filter(
    one =>
      !one.isChosen && (doer.again || !('lacks' in one)) && (one.isKept || !mayWrite(page, doer, one.place)),
  )

/** Who has caused a value, or what appears on the page: the latest action of the member there, or else the page itself. */
export function claimantOf(page: PageInterface, place: Place = []): Doer {
  const itself = pageItself(page)
  const near = claimsAt(page, place)
  return (near.length ? near : claimsAt(page))
    .map(({ doer }) => doer)
    .filter(({ number }) => number > itself.number)
    .reduce((last, doer) => (comesFirst(doer, last) ? doer : last), itself)
}

/** Registers a pending request whose response may be written to these places. */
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
  // What could not be added gives way to whatever is written since.
  answer.then(end, askAgain ? () => void (question.places = question.places.map(wholeOf)) : end)
  return answer
}

/** Requests what completes a value, such as a sum or a person's name. Nothing is sent without it. */
export const lookUp = <T>(
  page: PageInterface,
  places: readonly Place[],
  ask: () => Promise<T>,
  doer = claimantOf(page, places[0]),
) => follow(page, doer, places, ask(), ask)

type IsWanted = (place: Place, doer: Doer) => unknown
/** Pending requests for the wanted places. A background opening waits only for its own. */
export const openQuestions = (page: PageInterface, isWanted: IsWanted, again?: Again) =>
  [...claimsOf(page).questions].filter(({ doer, places }) => {
    const isWritten = (place: Place) => again || isPart(place) || mayWrite(page, doer, place)
    return (!again || doer.again === again) && places.some(place => isWanted(place, doer) && isWritten(place))
  })

/** Time for a response to start the next request, such as the tax on a sum. */
const settled = () => new Promise(resolve => setTimeout(() => setTimeout(resolve)))

/** Waits for responses that will still write the wanted places. Returns false, with a message, if one fails. */
export async function answered(page: PageInterface, isWanted: IsWanted, again?: Again): Promise<boolean> {
  const open = () => openQuestions(page, isWanted, again)
  try {
    // Each response can make the others superfluous.
    for (await settled(); open().length; await settled())
      await Promise.race(
        open().map(question =>
          question.answer.catch(() => {
            const { doer, places, askAgain } = question
            return (
              claimsOf(page).questions.delete(question) && askAgain && lookUp(page, places, askAgain, doer)
            )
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
