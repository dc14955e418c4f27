import { isNow } from '../values/dates'
import { follow, isEmpty, isSameValue } from '../values/paths'
import { claimsAt, isTyped, ownAt, type Claim } from './claims'
import type { Draft } from './drafts'
import type { PageInterface } from './pageInterface'
import { isWithin, meets, valueAt } from './places'
import { isEvent, productOf, taps } from './products'
import { isSentByTap } from './sentByTaps'
import { isAskedAbout, isFoundByTap, isInField } from './unsent'

/** Which values a page that opens again leaves alone. The rest of a response is new all the same. */

/** Whether a tap has read or chosen the value, or shown a part of the page. Such a part and a fixed state give way after a save. */
function isOfTap(page: PageInterface, claim: Claim) {
  const { doer, place, answer, isFixed, isSaved, sentAt, sentWith, quoteOf, isConfirmed } = claim
  // A list that a tap has refreshed writes on its own.
  if (doer.source) return false
  const isChosen = !isInField(page, claim) && !doer.isFollowing
  if (isFoundByTap(page, claim) || (quoteOf && !isConfirmed)) return true
  if (!sentAt) return answer || isChosen || place[0] === 'view'
  return isChosen && sentWith && (isFixed === false || !isSaved)
}

/** Whether a list makes it from its own rows, such as their sum, as a tap has done. They include what was changed in them. */
export const isOfRows = (page: PageInterface, { source, place, asked }: Draft) =>
  [asked, ...ownAt(page, place).map(claim => claim.asked)].every(made =>
    made?.some(([, uid]) => uid === source),
  )
/** Whether the page shows another value than this opening has found. */
export const isOther = (page: PageInterface, { place, value }: Pick<Draft, 'place' | 'value'>) =>
  !isSameValue(valueAt(page, place), value)

export function leftAlone(page: PageInterface, drafts: readonly Draft[]) {
  // What goes out with a price that was asked for with it.
  const quoted = ownAt(page).flatMap(({ place, quoteOf = [], isConfirmed }) =>
    isConfirmed ? [] : quoteOf.filter(at => isSentByTap(page, place, at)),
  )
  const staysWithTap = (one: Draft) =>
    !one.goesOn &&
    !isOfRows(page, one) &&
    ownAt(page, one.place).some(
      claim =>
        (isNow(one.value) && isInField(page, claim)) ||
        isOfTap(page, claim) ||
        quoted.some(place => meets(place, claim.place)),
    )
  const idIn = ({ isId }: Draft, value: unknown) => (isId ? value : follow(value, ['id']))
  const isOtherId = (one: Draft) => !isSameValue(idIn(one, one.value), idIn(one, valueAt(page, one.place)))
  /** A tap has gone on to another record: this opening is about the one that the last one was about, or that is gone. */
  const isIdPassed = (one: Draft) => {
    const [now, last, shown] = [one.value, productOf(page, one)?.value, valueAt(page, one.place)].map(value =>
      idIn(one, value),
    )
    const own = ownAt(page, one.place)
    const isOfLast = (isEmpty(now) || isSameValue(now, last)) && !isEmpty(last) && !isSameValue(last, shown)
    const isChosen = !isEmpty(now) && staysWithTap(one) && own.some(claim => !isTyped(claim))
    return isOtherId(one) && (isChosen || (isOfLast && own.some(({ answer }) => answer)))
  }
  /** The same without an id: a tap has read something else there, and this opening says the same as the last one. */
  const isPassed = (one: Draft, isByTap: (claim: Claim) => unknown) =>
    isOther(page, one) &&
    !isEmpty(one.value) &&
    isSameValue(one.value, productOf(page, one)?.value) &&
    ownAt(page, one.place).some(claim => claim.answer && isByTap(claim))
  // Responses that were asked for with the same values are about one record.
  const isAskedAlike = ({ answer: { asked } = { asked: [] } }: Draft, other: Draft) =>
    asked.some(([kind]) => kind !== 'system') && String(asked) === String(other.answer?.asked)
  const isOfOtherRecord = (one: Draft) => {
    const own = ownAt(page, one.place)
    if (!own.some(({ place }) => isWithin(one.place, place))) return false
    const acts = own.map(({ doer }) => doer.number)
    return drafts.some(other => {
      const isRead = one.answer && one.answer === other.answer
      const isByTap = ({ answer, doer }: Claim) => acts.includes(doer.number) || (isRead && answer!.again)
      const isTogether = isRead || isAskedAlike(one, other)
      return isTogether && (isIdPassed(other) || isPassed(other, isByTap))
    })
  }
  // What a record has had from here is up to the platform, and so is all of the next one. The rest stays: a tap may only have
  // asked a price for it.
  const isOfRecord = ({ answer, asked }: Draft, { isConfirmed }: Claim) =>
    drafts.some(other => {
      const hasId = !isEmpty(idIn(other, other.value))
      const isWithIt = (answer && other.answer === answer) || asked.some(at => meets(at, other.place))
      return isWithIt && ((hasId && isOtherId(other)) || (isConfirmed && (hasId || other.answer?.isAboutId)))
    })
  const isStill = (one: Draft, claim: Claim) =>
    isInField(page, claim) && claim.sentAt && isWithin(one.place, claim.place) && !isOfRecord(one, claim)
  const isStillEntered = (one: Draft) =>
    claimsAt(page, one.place).some(claim => isAskedAbout(page, claim) || isStill(one, claim))
  return (one: Draft) =>
    !isEvent(one.source) &&
    (isStillEntered(one) || (one.source !== taps && (staysWithTap(one) || isOfOtherRecord(one))))
}
