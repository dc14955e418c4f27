import { ownAt, type Claim } from './claims'
import type { Draft } from './drafts'
import { isMadeFrom, isOther, isSavedWith, othersIn } from './news'
import type { PageInterface } from './pageInterface'
import { isField, meets } from './places'
import { isAsTold, isEvent, taps } from './products'
import { isSentByTap } from './sentByTaps'
import { isAskedAbout, isBegun, isSetAfterwards, unsentOn } from './unsent'

/** Which values a page that opens again leaves alone. The rest of a response is new all the same. */

/** Whether a list makes it from its own rows, such as their sum, as a tap has done. They include what was changed in them. */
export const isOfRows = (page: PageInterface, { source, place, asked }: Draft) =>
  [asked, ...ownAt(page, place).map(claim => claim.asked)].every(made =>
    made?.some(([, uid]) => uid === source),
  )

/** Whether a tap has shown or hidden it, or set a state, and saved something with it. The platform may know better. */
const isState = (page: PageInterface, { place, sentAt, isFixed }: Claim) =>
  sentAt && (place[0] === 'view' || (isFixed && !isField(page, place)))

/** Whether a save has answered it, such as a version. What it has put into a field stays until the next record comes. */
const isOfSave = (page: PageInterface, { isNext }: Draft, claim: Claim) => {
  const { place, doer, answer } = claim
  const isAnswered = answer && !answer.again && isSetAfterwards(claim) && !doer.isFollowing
  return isAnswered && (isNext || !isField(page, place))
}

/** What the member has entered, chosen or read with a tap stays. */
export function leftAlone(page: PageInterface, drafts: readonly Draft[]) {
  // Text that is still to be sent decides about the whole response.
  const isKept = (one: Claim) => !one.doer.source && !(isBegun(page, one) && isSentByTap(page, one.place))
  const inResponseOf = ({ answer }: Draft) => drafts.filter(one => answer && one.answer === answer)
  /** The response is about the record that the page shows, or about the next one, and no tap has chosen the one that is shown. */
  const isOfShown = (draft: Draft) => {
    const ids = inResponseOf(draft).filter(one => one.isOfRecord)
    // What was asked for with a tapped row, or with something that was entered, is still the member's.
    const isOver = (one: Draft, claim: Claim) =>
      one.isNext &&
      isOfSave(page, one, claim) &&
      !claim.answer?.asked.some(at => at[2] === 'data' || ownAt(page, at).length)
    const isChosen = (one: Draft) =>
      !isAsTold(page, one.place) && ownAt(page, one.place).some(claim => isKept(claim) && !isOver(one, claim))
    return ids.length > 0 && !ids.some(one => isOther(page, one) && isChosen(one))
  }
  /** A tap has gone on to another record. */
  const isOfLast = (draft: Draft) =>
    !isOfShown(draft) &&
    inResponseOf(draft).some(
      one =>
        isOther(page, one) &&
        ownAt(page, one.place).some(claim => claim.answer && claim.isFixed === false && isKept(claim)),
    )
  /** With a newer version number, rows that were added here would replace those that a colleague has added since. */
  const isOfRowsHere = (draft: Draft) =>
    !draft.isNext &&
    inResponseOf(draft).some(
      ({ place, rows }) =>
        place[2] === 'data' && !rows && unsentOn(page, place).length && isSentByTap(page, place, draft.place),
    )
  const isOwn = (one: Draft, claim: Claim) =>
    isKept(claim) &&
    !(isState(page, claim) && !isOfLast(one)) &&
    !(isOfSave(page, one, claim) && isOfShown(one) && !isOfRowsHere(one))
  const isNew = (one: Draft) =>
    !isField(page, one.place) && !ownAt(page, one.place).some(claim => isOwn(one, claim))
  /**
   * What was saved or answered with something new of its record, such as a version, may have changed, too. Without a record, each
   * save makes a new entry, and a suggestion for it doesn't replace what was entered.
   */
  const isOutOfDate = (draft: Draft, claim: Claim) => {
    const news = inResponseOf(draft).filter(isNew)
    const others = news.flatMap(one => othersIn(page, one))
    return isOfShown(draft) && isSavedWith(claim, others)
  }
  const isLeft = (one: Draft, isGone?: (claim: Claim) => boolean) =>
    !isEvent(one.source) &&
    one.source !== taps &&
    !one.goesOn &&
    !isOfRows(page, one) &&
    ownAt(page, one.place).some(
      claim =>
        isOwn(one, claim) && !isGone?.(claim) && (isAskedAbout(page, claim) || !isOutOfDate(one, claim)),
    )
  /** What follows from values, such as a sum that is only shown, is new with them if the page makes it from them, too. */
  const isOfNews = (made: Draft, { doer, place, asked = [] }: Claim) =>
    Boolean(doer.isFollowing) &&
    !isSentByTap(page, place) &&
    (isMadeFrom([made], asked) || !asked.some(at => unsentOn(page, at).length)) &&
    drafts.some(one => asked.some(at => meets(one.place, at)) && isOther(page, one) && !isLeft(one))
  return (one: Draft) => isLeft(one, claim => isOfNews(one, claim))
}
