import { t } from '@/commons/texts/i18n'
import { notify } from '../service/words'
import type { CacheValue } from '../records/references'
import type { PageInterface } from './pageInterface'
import { meets, valueAt } from './places'
import { isSentByTap } from './sentByTaps'

/**
 * Each value of a page knows who wrote it last, so that a late answer, a way back or a pull takes nothing from anybody:
 *
 * 1. The member comes before the page, and their later act before an earlier one. Only whoever writes takes a place.
 * 2. What has come from the platform, or has arrived there, gives way to what a page that begins again is told.
 * 3. A page with something unsent stays as it was left, until the member sends something: see `unsent`.
 * 4. A change belongs to whoever made it; of what follows from changes, such as a sum, the latest counts.
 * 5. Who sends waits for the answers that will still write what is sent.
 */

/** Where a value of the page lies: whose it is, and the way to a field of it. */
export type Place = readonly (string | number)[]

/** Who writes into a page, and when. */
export interface Doer {
  /**
   * The member; the page as it opens, or as it begins again, when it does nothing twice; or news, which replaces what was
   * there before and gives way to whoever comes later.
   */
  readonly by: 'member' | 'page' | 'again' | 'news'
  /** Each act of the member has one of its own; all that the page does as it opens shares one. */
  readonly number: number
  /** What the act has written, or was not to write. */
  readonly own: OwnValue[]
  readonly isFollowing?: boolean
  readonly run: Run
}

/** One run of an event's actions. */
interface Run {
  readonly event?: object
  readonly turn?: number
  /** Whatever the member does since, they may be asked what is to follow. */
  hasSent?: boolean
  /** What it writes from now on follows from what the platform has said. */
  isTold?: boolean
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
export const nextNumber = () => ++acts
/** What the member does now. */
export const nextAct = (own: OwnValue[] = []): Doer => ({ by: 'member', number: ++acts, own, run: {} })
const pageDoer = (by: Doer['by'] = 'page'): Doer => ({ by, number: ++acts, own: [], run: {} })
export const newsNow = () => pageDoer('news')
export const onceMore = () => pageDoer('again')
/** For whom lists show what there is, and nothing follows. */
export const rowsAlone: Doer = { by: 'again', number: 0, own: [], run: {} }

export interface Claim {
  place: Place
  doer: Doer
  /** A tap has sent it, perhaps without all that is to go out with it. */
  isSent?: boolean
  /** Since when the platform has it. */
  arrived?: number
  /** It was set once something was sent, such as a state: the platform may have a newer one. */
  isResult?: boolean
  /** What the page had read there, before the member wrote. */
  madeFrom?: unknown
}
type Claims = Map<string, Claim>
/** What an action has added to a list or total. */
interface Addition {
  place: Place
  action: object
  /** That of whoever it was done for. */
  number: number
}
interface PageClaims {
  own: Doer
  /** By the value, or component, that they lie in. */
  claims: Map<string, Claims>
  questions: Set<Question>
  added: Addition[]
}
const pages = new WeakMap<PageInterface, PageClaims>()
function claimsOf(page: PageInterface) {
  if (!pages.has(page))
    pages.set(page, { own: pageDoer(), claims: new Map(), questions: new Set(), added: [] })
  return pages.get(page)!
}
const holderOf = ([kind, id]: Place) => `${kind}/${id}`

/** What the page does by itself, since it has begun last. */
export const pageItself = (page: PageInterface) => claimsOf(page).own
/** The page was opened anew in place of the same one, which has led and asked already. */
export const noteReopened = (page: PageInterface) => void (claimsOf(page).own = onceMore())
/** The page begins once more where it stands. */
export const renew = (page: PageInterface): Doer => (claimsOf(page).own = onceMore())
/** Rows have come in place of those that somebody may have written in, or added to. */
export function noteRefilled(page: PageInterface, { by }: Doer, place: Place) {
  const own = claimsOf(page)
  const near = own.claims.get(holderOf(place))
  for (const [key, claim] of near ?? []) if (claim.place.length > place.length) near!.delete(key)
  // What the member has replaced is not to be added to it again.
  if (by === 'member') return
  own.added = own.added.filter(one => one.place.length < place.length || !meets(one.place, place))
}
export const noteAdded = (page: PageInterface, { number }: Doer, place: Place, action: object) =>
  void claimsOf(page).added.push({ place, action, number })
/** Whether a list or total still has what the page has added to it by the same action as it began before. */
export const hasAdded = (page: PageInterface, { by, number }: Doer, place: Place, action: object) =>
  by === 'again' &&
  claimsOf(page).added.some(one => one.action === action && one.number !== number && meets(one.place, place))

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
  if ((one.by === 'member') !== (other.by === 'member') && other.by !== 'news') return one.by === 'member'
  if (one.number !== other.number) return one.number > other.number
  return one.run.event === other.run.event && isLaterRun
}

export function claimsAt(page: PageInterface, place: Place) {
  const { claims } = claimsOf(page)
  const near = place.length ? [claims.get(holderOf(place))] : [...claims.values()]
  return near.flatMap(found => [...(found?.values() ?? [])]).filter(claim => meets(claim.place, place))
}

/** What a page sets each time it begins is no news, unlike what it is told. */
const givesWay = ({ arrived = Infinity }: Claim, { by, number, run }: Doer) =>
  by === 'again' && Boolean(run.isTold) && arrived < number

export const mayWrite = (page: PageInterface, doer: Doer, place: Place) =>
  !claimsAt(page, place).some(claim => comesFirst(claim.doer, doer) && !givesWay(claim, doer))

/** What a tap has shown or hidden lies on no platform. */
const isEntered = ({ doer, arrived, place }: Claim) =>
  doer.by === 'member' && (arrived === undefined || place[0] === 'view')

/** Takes a place by writing there, perhaps something that was known before. False where somebody comes first. */
export function claim(page: PageInterface, doer: Doer, place: Place, isFixed = false): boolean {
  if (!mayWrite(page, doer, place)) return false
  const { claims } = claimsOf(page)
  const near: Claims = claims.get(holderOf(place)) ?? new Map()
  const key = JSON.stringify(place)
  const before = near.get(key)
  const { hasSent, isTold } = doer.run
  const isResult = isTold && hasSent && isFixed
  // What a tap has read to send it is still to be sent.
  const hasArrived = isResult || (isTold && !isSentByTap(page, place))
  const madeFrom = before && isEntered(before) ? before.madeFrom : readAt(page, place)
  near.set(key, { place, doer, madeFrom, isResult, ...(hasArrived && { arrived: ++acts }) })
  claims.set(holderOf(place), near)
  return true
}
/** Claims places by what the member does now. */
export function claimNow(page: PageInterface, ...places: readonly Place[]) {
  const doer = nextAct()
  for (const place of places) claim(page, doer, place)
}

/** The items of a list stand elsewhere by now, or nowhere: what was written there, or is asked for, goes with them. */
export function moveItems(page: PageInterface, list: Place, to: (index: number) => number) {
  const { claims, questions } = claimsOf(page)
  function moved(place: Place): Place[] {
    const index = Number(place[list.length])
    if (!meets(place, list) || !Number.isInteger(index)) return [place]
    return to(index) < 0 ? [] : [[...list, to(index), ...place.slice(list.length + 1)]]
  }
  const near = [...(claims.get(holderOf(list))?.values() ?? [])]
  const after = near.flatMap(claim => moved(claim.place).map(place => ({ ...claim, place })))
  claims.set(holderOf(list), new Map(after.map(claim => [JSON.stringify(claim.place), claim])))
  for (const question of questions) question.places = question.places.flatMap(moved)
}

/** Caches belong to no page. One that opens sets them as ever, one that begins again leaves what a tap has put there. */
const noPage = {} as PageInterface
export const takesCache = (doer: Doer, { type, name }: Pick<CacheValue, 'type' | 'name'>) =>
  claim(noPage, doer.by === 'page' ? { ...doer, by: 'news' } : doer, [type, name]) || doer.by !== 'again'

/** What the page has read at a place, where it has. */
export const readAt = (page: PageInterface, place: Place): unknown =>
  claimsAt(page, place).length ? valueAt(page, place) : undefined

/** Notes what a run of the member's writes. The page's own runs read what stands there. */
export function noteOwn({ by, own }: Doer, value: OwnValue) {
  if (by !== 'member') return
  const { place } = value
  const others = own.filter(other => other.place.length < place.length || !meets(other.place, place))
  own.splice(0, own.length, ...others, value)
}
/** What a run reads in place of the page's values. */
export const ownValues = (page: PageInterface, doer: Doer) =>
  doer.own.filter(({ place, isKept }) => isKept || !mayWrite(page, doer, place))

/**
 * Whose doing it is that something stands at a place, or appears on the page, such as what lies on a tab that was opened:
 * the page's own where nobody has been there since it began.
 */
export function claimantOf(page: PageInterface, place: Place = []): Doer {
  const itself = pageItself(page)
  const near = claimsAt(page, place)
  return (near.length ? near : claimsAt(page, []))
    .map(({ doer }) => doer)
    .filter(({ number }) => number > itself.number)
    .reduce((last, doer) => (comesFirst(doer, last) ? doer : last), itself)
}

/** What the member has entered or chosen to see on the page, or around a place of it, and the platform does not have. */
export const enteredOn = (page: PageInterface, around: Place = []) => claimsAt(page, around).filter(isEntered)
/** Whether the member has done anything that is seen, and be it sent by now. */
export const isTouched = (page: PageInterface) => claimsAt(page, []).some(({ doer }) => doer.by === 'member')
/** Whether the page has written something there by itself. */
export const hasWritten = (page: PageInterface, around: Place = []) =>
  claimsAt(page, around).some(({ doer }) => doer.by !== 'member')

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
export function lookUp<T>(
  page: PageInterface,
  places: readonly Place[],
  ask: () => Promise<T>,
  doer = claimantOf(page, places[0]),
) {
  for (const question of claimsOf(page).questions)
    if (question.askAgain === ask) claimsOf(page).questions.delete(question)
  return follow(page, doer, places, ask(), ask)
}

const openFor = (page: PageInterface, isWanted: (place: Place) => boolean) =>
  [...claimsOf(page).questions].filter(({ doer, places }) =>
    places.some(place => isWanted(place) && mayWrite(page, doer, place)),
  )
export const isAskedFor = (page: PageInterface, isWanted: (place: Place) => boolean) =>
  openFor(page, isWanted).length > 0
/** A tap of the member's still waits for its answer. */
export const isWaitedFor = (page: PageInterface) =>
  [...claimsOf(page).questions].some(({ doer }) => doer.by === 'member')

/** What follows an answer may ask for the next one, such as the tax on a sum: that waits itself for what it sends. */
const settled = () => new Promise(resolve => setTimeout(() => setTimeout(resolve)))

/** Waits for the answers that will still write what is wanted. False where one stays unknown: the member reads why. */
export async function answered(page: PageInterface, isWanted: (place: Place) => boolean): Promise<boolean> {
  const open = () => openFor(page, isWanted)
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
