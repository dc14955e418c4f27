import type { EventManage } from '../actions/EventManage'
import type { ActionEntry } from '../records/actions'
import { compNames } from '../records/nodes'
import type { Assignment, ParamRow } from '../records/params'
import { dataKinds } from '../records/references'
import { collectComponents } from '../values/nodes'
import { changesList, isFixed, rowsOf, sourcesOf, targetsOf } from '../values/written'
import {
  answered,
  claim,
  claimedByMember,
  enteredClaims,
  isAskedFor,
  meets,
  noteSaved,
  type Place,
} from './claims'
import type { PageInterface } from './pageInterface'
import { isField, isLook, viewPlace } from './places'

/** Whether the member has entered something that a page which begins once more has to leave alone. */
export const hasEntered = (page: PageInterface) => claimedByMember(page).some(place => !isLook(place))
/** Whether something that the member has entered would be lost with the page. */
export const hasUnsaved = (page: PageInterface) => enteredClaims(page).some(place => !isLook(place))

/** Where a reference leads, if it is to a value of the page. */
function placesOf(manage: EventManage, row: Parameters<EventManage['placeOf']>[0]): Place[] {
  const place = manage.placeOf(row)
  return place ? [place] : []
}

/** Rows that come to a list. They hold back whoever sends it, not those who add others. */
const moreRows = 'more rows'

/** Claims what actions may write once there is an answer. These are the places that wait for it. */
export function claimFor(manage: EventManage, actions: readonly ActionEntry[], isSent = false): Place[] {
  const { page, doer, extraData } = manage
  return targetsOf(actions).flatMap(target => {
    if ('view' in target) {
      // What stands in a card may change in this one alone.
      if (!extraData.belongInfo) claim(page, doer, viewPlace(target.view), true)
      return []
    }
    const places = placesOf(manage, target)
    if (changesList(target)) return places.map(place => [...place, moreRows])
    for (const place of places) claim(page, doer, place, true)
    // A form that empties itself once it is sent holds back nobody.
    return isSent && isFixed(target) ? [] : places
  })
}

/** Whether an event comes from a card or stage with fields. */
function isAmongFields(manage: EventManage) {
  const { layoutInfo, belongInfo } = manage.extraData
  const list = belongInfo && manage._findComponentObj(belongInfo.uid)
  return (
    layoutInfo?.belongto === compNames.stage ||
    Boolean(list && collectComponents([list], ({ type }) => type === 'form').length)
  )
}

/** The values of the page that a mapping sends. */
const sentPlaces = (manage: EventManage, rows: readonly ParamRow[]) =>
  sourcesOf(rows).flatMap(code => placesOf(manage, { ...manage.extraData, code }))

/** What a tap has sent is no longer the form's alone. Other events send to ask, such as whether a name is taken. */
export function noteSent(manage: EventManage, rows: readonly ParamRow[]) {
  if (manage.eventType === 'click') noteSaved(manage.page, manage.doer, sentPlaces(manage, rows))
}

/** Waits for what is still to be written of the values that a mapping sends. False where something stays unknown. */
export function readyToSend(manage: EventManage, rows: readonly ParamRow[]): Promise<boolean> {
  const { page } = manage
  const sources = sourcesOf(rows)
  const places = sentPlaces(manage, rows)
  // One field leads to the next.
  const hasFields =
    places.some(place => isField(page, place)) ||
    (sources.some(([kind]) => Number(kind) === dataKinds.loopItem) && isAmongFields(manage))
  return answered(page, place => places.some(one => meets(one, place)) || (hasFields && isField(page, place)))
}

/** What is added to a list whose rows are on their way would be gone with them. */
export async function listsKnown(manage: EventManage, assignConfig?: readonly Assignment[]) {
  const lists = rowsOf(assignConfig)
    .filter(changesList)
    .flatMap(row => placesOf(manage, row))
  const isWanted = (place: Place) => place.at(-1) !== moreRows && lists.some(list => meets(list, place))
  if (isAskedFor(manage.page, isWanted)) await answered(manage.page, isWanted)
}
