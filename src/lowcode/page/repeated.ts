import type { EventManage } from '../actions/EventManage'
import type { ActionConfig, ActionEntry, ActionOf } from '../records/actions'
import type { InterfaceBinding } from '../records/lists'
import type { ParamRow } from '../records/params'
import { dataKinds, type ValueRef } from '../records/references'
import { conditionsIn } from '../values/conditions'
import { nodesByUid } from '../values/nodes'
import { isEmpty, isOfId, isSameValue } from '../values/paths'
import { goesOn, inputsOf, rowsOf, sourcesOf, targetsOf } from '../values/written'
import { hasHandedBack, isTyped, ownAt, type Claim, type Place } from './claims'
import type { PageInterface } from './pageInterface'
import { isField, meets, placesOfReferences, valueAt, writtenPlaces } from './places'
import { isCommand, refreshes } from './commands'
import { isEvent } from './products'
import { actionsOf, isSentByTap, madeBy, onlyReads } from './sentByTaps'
import { isInField } from './unsent'

/** Which requests are repeated when a page is seen again. */

/** Whether a page that opens again repeats this POST. Unless it was reloaded, a draft in which the member writes stays the only one. */
export function mayRepeat(
  { page, doer, guarded, callbacks }: EventManage,
  action: ActionOf<'setInterface'>,
): boolean {
  const places = writtenPlaces(page, targetsOf([action]))
  const isDone = (place: Place) => guarded.some(one => meets(place, one))
  // Such as a draft that is begun if there is none, or a scanned code that was taken out of its cache.
  const isOnce = !places.length || places.some(isDone) || guarded.some(([kind]) => kind === 'cache')
  if (callbacks.onlyLooks || (guarded.length && isOnce)) return false
  // The request of a tap.
  if (!doer.source) return canAskAgain(page, action)
  const isBegun = !places.length || places.some(place => !isEmpty(valueAt(page, place)))
  // What they have entered or chosen since may belong to the number or the draft that it brought. A cache is for other pages.
  const isEntered = (claim: Claim) =>
    !claim.doer.source &&
    !claim.doer.choice &&
    claim.place[0] !== 'cache' &&
    (!isTyped(claim) || isInField(page, claim))
  return (
    callbacks.isReload ||
    isEvent(doer.source) ||
    !isBegun ||
    !(hasHandedBack(page) || ownAt(page).some(isEntered))
  )
}

/** Whether the page can show something new by it. */
const hasResult = (one: ActionConfig) =>
  one.type === 'setCustomCode' || madeBy(one).length > 0 || (one.type === 'setView' && !isCommand(one.value))
/** Whether a field that saves itself would only send what the page has just read, in the member's name. */
export const savesAgain = (
  { page, doer }: EventManage,
  action: ActionOf<'setInterface'>,
  sent: readonly Place[],
) =>
  doer.isFollowing &&
  doer.isSeenAgain &&
  !rowsOf(action.outputParams).length &&
  !actionsOf(action).some(hasResult) &&
  !sent.some(place => ownAt(page, place).some(({ sentAt }) => !sentAt))

/** Whether an action can run twice. A sum would add up, a company's script may lead away, and an export downloads a file. */
const canRunAgain = (action: ActionEntry) =>
  !targetsOf([action]).some(target => 'code' in target && goesOn(target)) &&
  !actionsOf(action).some(({ type }) => type === 'setCustomCode' || type === 'setImExport')

/** Whether the page itself asks for one of these places with the same request as it opens. */
const asksItself = (
  page: PageInterface,
  { interfaceInfo }: ActionOf<'setInterface'>,
  isWanted: (place: Place) => boolean,
) =>
  actionsOf(page.pageEvents).some(
    one =>
      one.type === 'setInterface' &&
      one.interfaceInfo?.reqUri === interfaceInfo!.reqUri &&
      onlyReads(one.interfaceInfo) === onlyReads(interfaceInfo!) &&
      writtenPlaces(page, targetsOf([one])).some(isWanted),
  )

/**
 * Whether a POST only searches: the page reads the same by it as it opens, without beginning a draft, which has an id. What is
 * typed for it can only find a list.
 */
function isSearch(page: PageInterface, action: ActionOf<'setInterface'>, places: readonly Place[]) {
  const isTyped = placesOfReferences(page, sourcesOf(inputsOf(action))).some(place => isField(page, place))
  const isFound = (place: Place) =>
    places.some(other => meets(other, place)) && (!isTyped || Array.isArray(valueAt(page, place)))
  return asksItself(page, action, isFound)
}

/** Whether the page itself fills one of these lists, too. It would show all in place of a tab or the favourites. */
function isFilledAnyway(page: PageInterface, places: readonly Place[]) {
  const filled = writtenPlaces(page, targetsOf(actionsOf(page.pageEvents)))
  return places.some(place => place[2] === 'data' && filled.some(other => meets(other, place)))
}

/**
 * Whether the request of a tap can be repeated. Some services send a code, or take a number, for each request. So a value
 * that is sent later is only requested again if the page itself requests it, too, or if it is about a row.
 */
export function canAskAgain(
  page: PageInterface,
  action: ActionOf<'setInterface'>,
  behind: readonly ActionEntry[] = [],
  tap: readonly ActionEntry[] = [],
): boolean {
  const { interfaceInfo } = action
  const places = writtenPlaces(page, targetsOf([action]))
  const asked = sourcesOf(inputsOf(action))
  // Each time it would go on to the next record or batch.
  const isStep = targetsOf([action, ...behind]).some(
    target => 'code' in target && asked.some(code => meets(code, target.code as ValueRef)),
  )
  if (!interfaceInfo || !places.length || isStep || !canRunAgain(action)) return false
  // What fills a form, such as the last entry, is the member's from then on, unless the tap notes whose it is.
  const filled = places.filter(place => isField(page, place) && isSentByTap(page, place))
  const isNoted = ({ code, rightValue }: ParamRow) =>
    (isOfId(rightValue) || asked.some(one => isSameValue(one, rightValue))) &&
    writtenPlaces(page, [{ code }]).some(at => filled.some(place => isSentByTap(page, at, place)))
  if (filled.length && ![...rowsOf(action.outputParams), ...actionsOf(tap).flatMap(madeBy)].some(isNoted))
    return false
  const isSent = places.some(place => isSentByTap(page, place))
  if (!onlyReads(interfaceInfo)) return !isSent && isSearch(page, action, places)
  const isAskedAnyway = asksItself(page, action, place => places.some(other => meets(other, place)))
  const rowKinds: readonly number[] = [dataKinds.loopItem, dataKinds.event]
  const isPart = !isSent && isFilledAnyway(page, places)
  return isAskedAnyway || isPart || asked.some(([kind]) => !isSent || rowKinds.includes(Number(kind)))
}

/** What a list that an action refreshes is asked with. */
function askedByList({ pageInfor }: PageInterface, entry: ActionEntry) {
  if (!('type' in entry) || entry.type !== 'setView' || !refreshes(entry.value)) return []
  const { paramsConfig } = (nodesByUid(pageInfor).get(entry.target)?.compAttr ?? {}) as InterfaceBinding
  return sourcesOf(inputsOf({ inputParams: paramsConfig }))
}

/** What a tap makes from the response to its request, such as a sum or a hint. Further requests are repeated on their own. */
export function resultsOf(
  page: PageInterface,
  action: ActionOf<'setInterface'>,
  behind: readonly ActionEntry[],
) {
  const results: ActionEntry[] = []
  const isWritten = (source: ValueRef) =>
    targetsOf([action, ...results]).some(target => 'code' in target && meets(source, target.code as ValueRef))
  for (const entry of behind) {
    const read =
      'conditionGroup' in entry
        ? conditionsIn(entry.conditionGroup).map(({ leftField }) => leftField ?? [])
        : [...sourcesOf(madeBy(entry)), ...askedByList(page, entry)]
    const isRequest = actionsOf(entry).some(({ type }) => type === 'setInterface')
    if (read.some(isWritten) && !isRequest && canRunAgain(entry)) results.push(entry)
  }
  return results
}
