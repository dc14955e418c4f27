import { t } from '@/commons/texts/i18n'
import type { EventManage } from '../actions/EventManage'
import type { ActionEntry } from '../records/actions'
import type { Assignment, ParamRow } from '../records/params'
import { dataKinds } from '../records/references'
import { notify } from '../service/words'
import { changesList, goesOn, isFixed, rowsOf, sourcesOf, targetsOf } from '../values/written'
import { answered, openQuestions, type Doer, type Place } from './claims'
import { running } from './drafts'
import { hasGoneOn } from './merging'
import { showNews } from './openings'
import { cardPlace, isField, isWithin, meets, partOf, valuePlace } from './places'

/** The place of a reference, if it points to a value of the page. */
function placesOf(manage: EventManage, row: Parameters<EventManage['placeOf']>[0]): Place[] {
  const place = manage.placeOf(row)
  return place ? [place] : []
}

/** The places that a response, and the actions after it, can write to. */
export const awaitedPlaces = (manage: EventManage, actions: readonly ActionEntry[], isSent = false) =>
  targetsOf(actions).flatMap((target): Place[] => {
    if ('view' in target) return []
    const places = placesOf(manage, target)
    if (goesOn(target)) return places.map(partOf)
    // A form that clears its fields after sending must not hold up the next request.
    return isSent && isFixed(target) ? [] : places
  })

/** The places of all values that a mapping sends, including those in the event's card. */
export const sentPlaces = (manage: EventManage, rows: readonly ParamRow[]) =>
  sourcesOf(rows).flatMap((code): Place[] => {
    const { belongInfo } = manage.extraData
    if (belongInfo && Number(code[0]) === dataKinds.loopItem) return [cardPlace(belongInfo, ...code.slice(1))]
    return placesOf(manage, { ...manage.extraData, code })
  })

/**
 * Waits for responses that will still change what a mapping sends. Returns false if one fails, or if the page has gone on to
 * another record since the tap, which was meant for the one that it showed.
 */
export async function readyToSend(manage: EventManage, rows: readonly ParamRow[]): Promise<boolean> {
  const { page, doer, extraData } = manage
  const places = sentPlaces(manage, rows)
  const isSent = (place: Place) => places.some(one => meets(one, place))
  // One field can fill the next one.
  const hasFields = places.some(place => place.some(step => isField(page, valuePlace(String(step)))))
  const isOfPage = (place: Place, { again }: Doer) =>
    !again && (isSent(place) || (hasFields && isField(page, place)))
  // What was chosen elsewhere is for the record that the page reads now.
  if (doer.choice) return answered(page, isOfPage)
  // The tapped card stays as it was.
  const { belongInfo } = extraData
  const others = belongInfo ? places.filter(place => !isWithin(place, cardPlace(belongInfo))) : places
  // A tap that writes a value itself, such as what it reads anew, sends what the member has seen.
  const own = awaitedPlaces(manage, manage.actions)
  const read = others.filter(one => !own.some(at => meets(at, one)))
  const isRead = (place: Place, { again }: Doer) => again && read.some(one => meets(one, place))
  if (!(await answered(page, (place, by) => isOfPage(place, by) || isRead(place, by)))) return false
  if (!(await showNews(page))) return false
  if (doer.by === 'member' && hasGoneOn(page, others, doer.number)) {
    notify(t('lkh.client.error.60304'))
    return false
  }
  // What follows from the news, such as a sum.
  return !running.has(page) || answered(page, isOfPage)
}

/** Waits for lists that are loading: new rows would replace what is added now. */
export async function listsKnown(manage: EventManage, assignConfig?: readonly Assignment[]) {
  const lists = rowsOf(assignConfig)
    .filter(changesList)
    .flatMap(row => placesOf(manage, row))
  const isWanted = (place: Place) => lists.some(list => isWithin(list, place))
  const { again } = manage.doer
  if (openQuestions(manage.page, isWanted, again).length) await answered(manage.page, isWanted, again)
}
