import { ownAt, type Claim } from './claims'
import type { Draft } from './drafts'
import { isOther, isSavedWith, othersIn } from './news'
import type { PageInterface } from './pageInterface'
import { isField } from './places'
import { isEvent, taps } from './products'
import { isSentByTap } from './sentByTaps'
import { isBegun } from './unsent'

/** Which values a page that opens again leaves alone. The rest of a response is new all the same. */

/** Whether a list makes it from its own rows, such as their sum, as a tap has done. They include what was changed in them. */
export const isOfRows = (page: PageInterface, { source, place, asked }: Draft) =>
  [asked, ...ownAt(page, place).map(claim => claim.asked)].every(made =>
    made?.some(([, uid]) => uid === source),
  )

/** Whether a tap has shown or hidden it, or set a state, and saved something with it. The platform may know better. */
const isState = (page: PageInterface, { place, sentAt, isFixed }: Claim) =>
  sentAt && (place[0] === 'view' || (isFixed && !isField(page, place)))

/** Whether it has come with the answer to a save, such as a version. */
const isOfSave = (page: PageInterface, { place, doer, answer, sentAt, sentWith }: Claim) =>
  answer && !answer.again && sentAt && !sentWith && !doer.isFollowing && !isField(page, place)

/** What the member has entered, chosen or read with a tap stays. */
export function leftAlone(page: PageInterface, drafts: readonly Draft[]) {
  // Text that is still to be sent decides about the whole response.
  const isKept = (one: Claim) => !one.doer.source && !(isBegun(page, one) && isSentByTap(page, one.place))
  const besides = ({ answer }: Draft) => drafts.filter(one => answer && one.answer === answer)
  /** The response is about the record that the page shows. */
  const isOfShown = (draft: Draft) => {
    const ids = besides(draft).filter(one => one.isId || one.place.at(-1) === 'id')
    return ids.length > 0 && !ids.some(one => isOther(page, one))
  }
  /** A tap has gone on to another record. */
  const isOfLast = (draft: Draft) =>
    !isOfShown(draft) &&
    besides(draft).some(
      one =>
        isOther(page, one) &&
        ownAt(page, one.place).some(claim => claim.answer && claim.isFixed === false && isKept(claim)),
    )
  const isOwn = (one: Draft) => (claim: Claim) =>
    isKept(claim) && !(isState(page, claim) && !isOfLast(one)) && !(isOfSave(page, claim) && isOfShown(one))
  /** What has changed beside the fields, such as a version. What was saved or answered with it may have changed, too. */
  const news = drafts
    .filter(one => !one.lacks && !isField(page, one.place) && !ownAt(page, one.place).some(isOwn(one)))
    .flatMap(one => othersIn(page, one))
  // What one tap has put together, such as an id and a name, gives way together.
  const gone = ownAt(page).flatMap(one => (isSavedWith(one, news) ? [one.doer.number] : []))
  return (one: Draft) =>
    !isEvent(one.source) &&
    one.source !== taps &&
    !one.goesOn &&
    !isOfRows(page, one) &&
    ownAt(page, one.place).some(claim => isOwn(one)(claim) && !gone.includes(claim.doer.number))
}
